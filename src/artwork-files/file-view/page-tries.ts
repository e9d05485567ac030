import { type FileSource, sourceUrl, withQuery } from "@/screen-kit/files/file-source";

/** The view kinds that are shown as pictures. */
export type PictureKind = "picture" | "drawing";

/** Where the picture of a page may be had. A drawing's large picture is made when it is asked for; a preview lies ready. */
export function triesOf(source: FileSource, kind: PictureKind, page: number): string[] {
  const file = sourceUrl(source);
  const large = (number: number) => withQuery(file, `render=large&page=${number}`);
  const isStored = source.id !== undefined;
  if (kind === "drawing") {
    const preview = withQuery(file, page > 1 ? `thumb=preview&page=${page}` : "thumb=preview");
    return isStored ? [large(page), preview] : [large(page)];
  }
  return isStored ? [withQuery(file, "thumb=preview"), large(1), file] : [file, large(1)];
}

interface WantedPages {
  /** The only ones to show; all when there are none. */
  wanted: readonly number[];
  start: number;
  /** How many the file has, once that is known. */
  count?: number;
}

/** The numbers of the pages to show. */
export function pagesShown({ wanted, start, count }: WantedPages): number[] {
  if (wanted.length > 0) return wanted.filter((page) => count === undefined || page <= count);
  return count === undefined ? [start] : Array.from({ length: count }, (_, index) => index + 1);
}
