import type { LineFiles, StoredFile } from "@/records/files";

/** The artwork of each line and its parts that there is a picture of, by the line's id. */
export const artworkOfLines = (items: readonly LineFiles[] = []): ReadonlyMap<string, StoredFile[]> =>
  new Map(
    items.map(({ itemId, sourceArtwork, parts }) => {
      const files = [...sourceArtwork, ...parts.flatMap((part) => part.sourceArtwork)].filter(({ preview }) => preview);
      // A line and its part may share a file.
      return [itemId, [...new Map(files.map((file) => [file._id, file])).values()]];
    }),
  );
