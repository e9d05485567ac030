import type { Certificate } from "@/records/certificates";
import { dayText } from "@/screen-kit/days/day-words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

export const certificateTitle = ({ venue, name, kindLabel }: Certificate): string =>
  venue?.name || name || kindLabel || "Certificate";

/** What it is, where the title doesn't say so. */
function kindWords({ kind, kindLabel, venue, name }: Certificate): string | undefined {
  if (venue) return name && name !== venue.name ? name : kindLabel;
  return kind === "other" || name === kindLabel ? undefined : kindLabel;
}

function validityWords({ doneOn, expiresOn, current }: Certificate): string | undefined {
  if (expiresOn) return `${current ? "Runs out" : "Ran out"} ${dayText(expiresOn)}`;
  return doneOn && `Done ${dayText(doneOn)}`;
}

/** "Site induction · WCC-20418 · Runs out 4 Mar 2026 · 2 photos". */
export function certificateLine(certificate: Certificate): string {
  const { number, files = [] } = certificate;
  const photos = files.length > 0 && counted(files.length, "photo");
  return joined([kindWords(certificate), number, validityWords(certificate), photos]);
}
