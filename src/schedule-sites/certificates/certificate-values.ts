import { CERTIFICATE_KINDS, type Certificate } from "@/records/certificates";
import { type Day, dayOf } from "@/records/time";
import type { ArgsOf } from "@/server-calls/all-calls";

/** What stands on the form of a certificate. */
export interface CertificateValues {
  kind: string;
  /** Counts for a site induction alone. */
  venue?: { _id: string; name: string };
  name: string;
  number: string;
  note: string;
  doneOn?: Day;
  expiresOn?: Day;
}

/** A new one was most likely done today. */
const forNew = (): CertificateValues => ({
  kind: "induction",
  name: "",
  number: "",
  note: "",
  doneOn: dayOf(new Date()),
});

export function valuesOf(certificate?: Certificate): CertificateValues {
  if (!certificate) return forNew();
  const { kind, kindLabel, venue, name, number = "", note = "", doneOn, expiresOn } = certificate;
  const hasOwnName = name !== venue?.name && name !== kindLabel;
  return { kind, venue: venue ?? undefined, name: hasOwnName ? (name ?? "") : "", number, note, doneOn, expiresOn };
}

export const kindLabel = (kind: string): string | undefined => CERTIFICATE_KINDS.find(({ key }) => key === kind)?.label;

export const venueOf = ({ kind, venue }: CertificateValues) => (kind === "induction" ? venue : undefined);

/** What it is called, for those who are on another screen by now. */
export const titleOf = (values: CertificateValues): string =>
  venueOf(values)?.name || values.name.trim() || kindLabel(values.kind) || "your certificate";

/** Throws for what nobody would recognise in a list. */
export function checkNamed(values: CertificateValues): void {
  if (venueOf(values) || values.name.trim()) return;
  if (values.kind === "induction") throw new Error("Pick the venue, or say what the induction is.");
  if (values.kind === "other") throw new Error("Say what it is.");
}

type Saved = ArgsOf<"venueSite:saveInduction">;

/** A new one without an end gets it from its venue. */
export function toSend(values: CertificateValues, kept?: Certificate): Saved {
  const { kind, number, note, doneOn = null, expiresOn } = values;
  const name = values.name.trim();
  return {
    kind,
    venueId: venueOf(values)?._id ?? null,
    ...(name && { name }),
    number: number.trim() || null,
    note: note.trim() || null,
    doneOn,
    ...((kept || expiresOn) && { expiresOn: expiresOn ?? null }),
  };
}
