import { readNow } from "@/app-frame/reading/use-rpc";
import { isSameFolder, type Shelf } from "@/records/folders";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { sayError, sayErrorAs } from "@/screen-kit/dialogs";
import { moveToFolder, moveToNewFolder } from "./change-folders";
import { entryCount } from "./folder-words";
import { useFolders } from "./use-folders";

/** No folder's name begins like these. */
const NEW = "\0new";
const NONE = "\0none";

/**
 * Asks into which folder entries go that now lie in `current`, and moves them there. Whoever sorts many goes on with the next
 * while the last one is still being moved, so each row takes one tap at a time by itself.
 */
export function useFolderPicker(shelf: Shelf) {
  const known = useFolders(shelf).data;
  const choose = useChooser();
  const readFolders = () =>
    readNow("folders:list", { shelf }).catch((error) => sayErrorAs("Couldn't load the folders", error));

  return async (ids: string[], current?: string | null): Promise<void> => {
    const read = known ?? (await readFolders());
    if (!read) return;
    const picked = await choose({
      title: "Move to folder",
      search: false,
      options: [
        ...(read.folders ?? []).map(({ name, count }) => ({
          key: name,
          label: name,
          subtitle: entryCount(shelf, count),
          current: isSameFolder(name, current),
        })),
        { key: NEW, label: "New folder…" },
        { key: NONE, label: "Not in a folder", current: !current },
      ],
    });
    if (picked === NEW) moveToNewFolder(shelf, ids);
    if (picked === null || picked === NEW) return;
    const folder = picked === NONE ? null : picked;
    if (!isSameFolder(folder, current)) await moveToFolder(shelf, ids, folder).catch(sayError);
  };
}
