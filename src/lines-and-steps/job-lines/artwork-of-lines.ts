import type { StoredFile } from "@/records/files";
import type { LineFiles } from "@/records/line-files";

/** The artwork of each line and its parts that there is a picture of, by the line's id. */
export const artworkOfLines = (items: readonly LineFiles[] = []): ReadonlyMap<string, StoredFile[]> =>
  new Map(
    items.map(({ itemId, sourceArtwork = [], parts = [] }) => {
      const ofParts = parts.flatMap((part) => part.sourceArtwork ?? []);
      const files = [...sourceArtwork, ...ofParts].filter(({ preview }) => preview);
      // A line and its part may share a file.
      return [itemId, [...new Map(files.map((file) => [file._id, file])).values()]];
    }),
  );
