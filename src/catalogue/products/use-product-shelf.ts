import { useRpcs } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import type { Folder } from "@/records/folders";
import type { Product } from "@/records/products";
import { type ShelfRow, shelfRows } from "../folder-shelf/shelf-rows";
import { useFolders } from "../folder-shelf/use-folders";
import { useOpenFolders } from "../folder-shelf/use-open-folders";

/** More than that of one folder are found by searching. */
const MOST_IN_FOLDER = 500;

export const atTop = (entry: Product): ShelfRow<Product> => ({ key: `top:${entry._id}`, kind: "entry", entry });

/** The products' folders with what lies in the open ones. Only while they are on screen is that read. */
export function useProductShelf(isOnScreen: boolean) {
  const folders = useFolders("products");
  const { isOpen, setOpen } = useOpenFolders("products");
  const { runJobs } = useRole();
  const toRead = (folders.data?.folders ?? []).filter(({ name, count }) => isOnScreen && count !== 0 && isOpen(name));
  const reads = useRpcs(
    "products:list",
    toRead.map(({ name }) => ({ folder: name, limit: MOST_IN_FOLDER })),
  );

  const inside = ({ name }: Folder): ShelfRow<Product>[] => {
    const read = reads[toRead.findIndex((folder) => folder.name === name)];
    if (!read) return [];
    const note = (kind: string, text: string): ShelfRow<Product> => ({ key: `${kind}:${name}`, kind: "note", text });
    if (!read.data)
      return [note("loading", read.error ? "Couldn't load this folder. Pull down to try again." : "Loading…")];
    const { rows = [], nextCursor } = read.data;
    return [
      ...rows.map((entry): ShelfRow<Product> => ({ key: `in:${entry._id}`, kind: "entry", entry, inside: true })),
      ...(nextCursor ? [note("more", "And more: search to find the rest.")] : []),
    ];
  };
  return {
    folders,
    setOpen,
    /** With the products that lie in none. */
    rowsWith: (loose: Product[]) =>
      shelfRows({
        shelf: "products",
        folders: folders.data?.folders ?? [],
        isOpen,
        inside,
        loose: loose.map(atTop),
        mayChange: runJobs,
      }),
    refetch: () => Promise.all([folders, ...reads].map((read) => read.refetch())),
  };
}
