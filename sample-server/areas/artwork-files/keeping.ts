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
