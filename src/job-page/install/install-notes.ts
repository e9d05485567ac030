import { str } from "@/records/attributes";
import type { JobAttributes } from "@/records/jobs";

/** Jobs bear notes for the crew in two places, often one inside the other. They are shown, and saved, as one text. */
export function installNotes({ install_notes, access_notes }: JobAttributes): string | undefined {
  const install = str(install_notes)?.trim();
  const access = str(access_notes)?.trim();
  if (!install || !access) return install ?? access;
  if (install.includes(access)) return install;
  return access.includes(install) ? access : `${install}\n${access}`;
}
