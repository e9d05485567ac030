import type { FileSource } from "@/screen-kit/files/file-source";
import type { FileParams } from "@/screen-kit/files/open-file";

export const sourceOf = ({ id, path }: FileParams): FileSource | undefined => {
  if (id) return { id };
  return path ? { path } : undefined;
};

const isPage = (page: number) => Number.isInteger(page) && page > 0;

/** Which pages to show, and where to begin. */
export function pagesAsked({ pages = "", page = "" }: FileParams) {
  const wanted = pages.split(",").map(Number).filter(isPage);
  const first = isPage(Number(page)) ? Number(page) : undefined;
  return { wanted, start: first ?? wanted[0] ?? 1, isPart: wanted.length > 0 || first !== undefined };
}

/** These files belong to what they were opened from. */
const KEPT_ELSEWHERE = ["email", "product"];

export const mayRemoveFile = (params: FileParams, addFiles: boolean): boolean =>
  !!params.id &&
  !KEPT_ELSEWHERE.includes(params.from ?? "") &&
  !pagesAsked(params).isPart &&
  (addFiles || params.own === "1");
