import type { FileRole } from "../../../src/records/file-roles";
import { roleAccess } from "../../../src/records/role-pages";
import { Refusal } from "../../engine/refusal";
import { pageCount } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { landArtwork } from "./landing";
import { addPrintFile } from "./print-files";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

/** Keeps a file that has arrived on its job, and brings its line to where it is with it. */
export function keepFile(file: Omit<KeptFile, "pages" | "hasBytes" | "createdAt">, visit: Visit): void {
  const { _id, entityId, itemId, role, name } = file;
  const pages = pageCount(visit.uploads.find(_id)?.bytes ?? new Uint8Array());
  const kept: KeptFile = { ...file, pages, hasBytes: true, createdAt: visit.now };
  visit.change({ entityId, summary: `Added ${name}`, kind: "files" }, (records) => {
    if (role === "print_file") addPrintFile(kept, visit, records);
    else records.add(storedFiles, kept);
    if (itemId && role === "source_artwork") landArtwork(itemId, visit, records);
  });
}

/** Photos of the site and of the finished install may come from anybody on the job. */
const FROM_EVERYBODY: (FileRole | undefined)[] = ["site_photo", "completed_photo"];

/** Wherever the file comes from: the phone, or a chat. */
export function refuseUnlessMayAdd(fileRole: FileRole | undefined, { role }: Visit): void {
  const { addFiles, addPrintFiles } = roleAccess(role);
  const mayAdd = FROM_EVERYBODY.includes(fileRole) || (fileRole === "print_file" ? addPrintFiles : addFiles);
  if (!mayAdd) throw new Refusal(403, "Ask the office to add this file.");
}
