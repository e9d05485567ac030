import type { ArtworkFile, FilesOfOne, LineFiles, LinePage, PartFiles } from "@/records/line-files";

/** What the line itself has on it, or one of its parts. */
export interface ArtworkGroup {
  /** The line or part. */
  itemId: string;
  title?: string;
  pages: LinePage[];
  files: ArtworkFile[];
}

export const lineIn = (items: readonly LineFiles[], lineId: string): LineFiles | undefined =>
  items.find(({ itemId }) => itemId === lineId);

export const filesOf = ({ sourceArtwork = [], printFiles = [] }: FilesOfOne = {}): ArtworkFile[] => [
  ...sourceArtwork,
  ...printFiles,
];

const isFilled = ({ pages, files }: ArtworkGroup) => pages.length + files.length > 0;

/**
 * The files of a line, then those of each part that has any.
 * @param own What the line has where it isn't among the job's lines itself: it is a part, or just added.
 */
export function artworkGroups(items: readonly LineFiles[], lineId: string, own?: FilesOfOne): ArtworkGroup[] {
  const line = lineIn(items, lineId);
  const asPart = line ? undefined : items.flatMap(({ parts = [] }) => parts).find(({ id }) => id === lineId);
  const ofParts = (line?.parts ?? []).map(groupOfPart).filter(isFilled);
  const ofLine: ArtworkGroup = {
    itemId: lineId,
    title: ofParts.length ? "The whole line" : undefined,
    pages: asPart?.linePages ?? [],
    files: filesOf(line ?? own),
  };
  return [ofLine, ...ofParts].filter(isFilled);
}

const groupOfPart = (part: PartFiles): ArtworkGroup => ({
  itemId: part.id,
  title: part.name || "A part",
  pages: part.linePages ?? [],
  files: filesOf(part),
});

export const hasSeveralPages = (line: LineFiles | undefined): boolean =>
  filesOf(line).some(({ preview }) => preview && (preview.pages ?? 1) > 1);
