import type { ArtworkFile, LinePage, PartFiles } from "@/records/line-files";
import type { RoleAccess } from "@/records/role-pages";
import type { Instant } from "@/records/time";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";

export const fileName = ({ name }: { name?: string }): string => name || "A file without a name";

const isPrintFile = ({ role }: Pick<ArtworkFile, "role">) => role === "print_file";

/** "Print file · Side A · Version 2 · Added Mon 3 Mar" */
export function fileFacts(file: ArtworkFile, now: Instant): string {
  const { side, version = 1, createdAt } = file;
  const facts = [
    isPrintFile(file) ? "Print file" : "Customer's artwork",
    side && `Side ${side.toUpperCase()}`,
    version > 1 && `Version ${version}`,
    createdAt !== undefined && `Added ${when(createdAt, now)}`,
  ];
  return joined(facts);
}

/** "Page 3 of the line's print file · copy 2 · front" */
export function pageTitle(linePage: LinePage): string {
  const { page, copy, side } = linePage;
  const of = `Page ${page} of the line's ${isPrintFile(linePage) ? "print file" : "artwork"}`;
  return joined([of, copy && `copy ${copy}`, side && sideWord(side)]);
}

export const sideWord = (side: string): string => (side === "a" ? "front" : "back");

/** Where new files can go on a line that is made in parts. */
export const partChoices = (parts: readonly PartFiles[], lineId: string): ChooserOption[] => [
  ...parts.map(({ id, name, linePages = [] }) => {
    const pages = linePages.map(({ page }) => page).join(", ");
    const file = linePages.some(isPrintFile) ? "print file" : "artwork";
    return {
      key: id,
      label: name || "A part",
      subtitle: pages ? `Already has page ${pages} of the line's ${file}` : undefined,
    };
  }),
  { key: lineId, label: "The whole line" },
];

interface NoArtwork extends Pick<RoleAccess, "addFiles" | "addPrintFiles"> {
  /** Nothing gets printed for the line. */
  notNeeded?: boolean;
  /** The phone can pick files that aren't photos. */
  picksFiles: boolean;
}

/** What a line without any files says, and who can do something about it. */
export function noArtworkWords({ addFiles, addPrintFiles, notNeeded, picksFiles }: NoArtwork): string {
  if (!addPrintFiles)
    return notNeeded
      ? "Nothing gets printed for this line."
      : "The office adds the customer's artwork and the print file here.";
  if (!addFiles) {
    const from = picksFiles ? "files, camera or photos" : "camera or photos";
    return `The office adds the customer's artwork here. Add the print file from your phone's ${from}.`;
  }
  if (notNeeded) return "Nothing gets printed for this line. Add a file anyway if one came in.";
  return picksFiles
    ? "Add the customer's artwork or a print file: a PDF, an .ai or a ZIP from your phone's files, or a photo."
    : "Add the customer's artwork or a print file from your phone's camera or photos.";
}
