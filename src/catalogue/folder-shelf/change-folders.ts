import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { didItLand, whichLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { isSameFolder, SHELF_WORDS, type Shelf, type ShelfEntry } from "@/records/folders";
import { editField } from "@/screen-kit/edit/edit-field";
import { entryCount, FOLDER_EXAMPLES } from "./folder-words";

const NAME = { label: "What's the folder called?", required: true } as const;

const listOf = (shelf: Shelf) => readKey("folders:list", { shelf });

export const addFolder = (shelf: Shelf): void =>
  editField({
    ...NAME,
    title: "New folder",
    path: "folders:add",
    args: { shelf },
    key: "name",
    hint: `${FOLDER_EXAMPLES[shelf]}. Hold a ${SHELF_WORDS[shelf]} to move it in.`,
    list: listOf(shelf),
  });

export const renameFolder = (shelf: Shelf, name: string): void =>
  editField({
    ...NAME,
    title: "Rename folder",
    value: name,
    path: "folders:rename",
    args: { shelf, from: name },
    key: "to",
    list: listOf(shelf),
  });

/** Puts entries into a folder that is made for them. */
export const moveToNewFolder = (shelf: Shelf, ids: string[]): void =>
  editField({
    ...NAME,
    title: "New folder",
    path: "folders:move",
    args: { shelf, ids },
    key: "folder",
    hint: FOLDER_EXAMPLES[shelf],
    list: listOf(shelf),
  });

export const removeFolder = (shelf: Shelf, name: string): Promise<unknown> =>
  save("folders:remove", { shelf, name }).catch(
    didItLand(
      "folders:list",
      { shelf },
      ({ folders = [] }) => !folders.some((folder) => isSameFolder(folder.name, name)),
    ),
  );

/** What removing a folder does, before it is done. */
export const removalWords = (shelf: Shelf, count: number): string =>
  count
    ? `Only the folder goes. The ${entryCount(shelf, count)} in it move out to the top of the list; nothing is deleted.`
    : "There's nothing in it.";

/** Puts entries into a folder, or with null at the top level. */
export const moveToFolder = (shelf: Shelf, ids: string[], folder: string | null): Promise<unknown> =>
  save("folders:move", { shelf, ids, folder }).catch(
    didItLand(async () => {
      const entries = await Promise.all(ids.map((id) => entryNow(shelf, id)));
      return entries.every((entry) => entry && isSameFolder(entry.folder, folder));
    }),
  );

/** Makes a suggested entry one of the business's own, and gives its name. */
export const keepSuggested = (shelf: Shelf, id: string): Promise<{ name: string }> =>
  save("folders:keep", { shelf, id }).catch(
    whichLanded(async () => {
      const entry = await entryNow(shelf, id);
      return entry?.suggested ? undefined : entry;
    }),
  );

const entryNow = async (shelf: Shelf, id: string): Promise<ShelfEntry | null | undefined> =>
  shelf === "products"
    ? readNow("products:get", { productId: id })
    : (await readNow("jobs:templates")).find(({ _id }) => _id === id);
