/*
 * Lists, makes, renames and removes the folders of a shelf, and moves entries between them. An
 * entry holds its folder's name, not its id, so a new name or a removal has to reach the entries
 * too, within the same `visit.change`. Calls that change something check the role first, then the
 * names, and only then write, so a refused name changes nothing. Names are compared through
 * `isSameFolder`, while the stored spelling is the one shown.
 */
import { isSameFolder, SHELF_WORDS, type Shelf } from "../../../src/records/folders";
import type { foldersCalls } from "../../../src/server-calls/folders";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { entriesOn, folders } from "./tables";

export const foldersAnswers: Answers<typeof foldersCalls> = {
  "folders:list": ({ shelf }, visit) => ({
    folders: visit
      .list(folders, { shelf })
      .map(({ name }) => ({ name, count: entriesIn(shelf, name, visit).length }))
      .sort((one, other) => one.name.localeCompare(other.name, "en-AU")),
  }),

  "folders:add": ({ shelf, name }, visit) => {
    refuseUnlessRunsJobs(visit, "to make folders");
    const given = newName(shelf, name, visit);
    visit.change({ summary: `Added the folder ${given}`, kind: "added" }, ({ add }) =>
      add(folders, { shelf, name: given }),
    );
  },

  "folders:rename": ({ shelf, from, to }, visit) => {
    refuseUnlessRunsJobs(visit, "to change folders");
    const folder = getFolder(shelf, from, visit);
    // A new spelling of the same name, such as “venues” to “VENUES”, skips `newName`, which would
    // find the folder itself and refuse.
    const name = isSameFolder(from, to.trim()) ? to.trim() : newName(shelf, to, visit);
    visit.change({ summary: `Renamed the folder ${folder.name} to ${name}` }, ({ patch }) => {
      for (const { _id } of entriesIn(shelf, from, visit)) patch(entriesOn(shelf), _id, { folder: name });
      patch(folders, folder._id, { name });
    });
  },

  "folders:remove": ({ shelf, name }, visit) => {
    refuseUnlessRunsJobs(visit, "to remove folders");
    const folder = getFolder(shelf, name, visit);
    visit.change({ summary: `Removed the folder ${folder.name}` }, ({ patch, remove }) => {
      // The entries stay on the shelf, only without a folder.
      for (const { _id } of entriesIn(shelf, name, visit)) patch(entriesOn(shelf), _id, { folder: undefined });
      remove(folders, folder._id);
    });
  },

  "folders:move": ({ shelf, ids, folder }, visit) => {
    refuseUnlessRunsJobs(visit, "to move this");
    // `null` takes the entries out of their folder. Otherwise a known folder's stored spelling
    // wins over what was typed, and an unknown name becomes a new folder.
    const known = folder === null ? undefined : findFolder(shelf, folder, visit)?.name;
    const name = folder === null ? undefined : (known ?? newName(shelf, folder, visit));
    const what = counted(ids.length, SHELF_WORDS[shelf]);
    visit.change({ summary: `Moved ${what} ${name ? `to ${name}` : "out of its folder"}` }, ({ add, patch }) => {
      if (name && !known) add(folders, { shelf, name });
      for (const id of ids) patch(entriesOn(shelf), id, { folder: name });
    });
  },

  "folders:keep": ({ shelf, id }, visit) => {
    refuseUnlessRunsJobs(visit, "to keep this");
    const { name } = visit.get(entriesOn(shelf), id);
    visit.change({ summary: `Kept the ${SHELF_WORDS[shelf]} ${name}` }, ({ patch }) =>
      patch(entriesOn(shelf), id, { suggested: undefined }),
    );
    return { name };
  },
};

/**
 * Archived entries don't count as lying in a folder.
 */
const entriesIn = (shelf: Shelf, name: string, { list }: Visit) =>
  list(entriesOn(shelf)).filter(({ archived, folder }) => !archived && isSameFolder(folder, name));

const findFolder = (shelf: Shelf, name: string, { list }: Visit) =>
  list(folders, { shelf }).find((folder) => isSameFolder(folder.name, name.trim()));

/**
 * For calls that need the folder to be there; `findFolder` leaves a missing one to its caller.
 */
function getFolder(shelf: Shelf, name: string, visit: Visit) {
  const folder = findFolder(shelf, name, visit);
  if (!folder) throw new Refusal(422, `The folder ${name} isn't here any more.`);
  return folder;
}

/** A name that no folder of the shelf has yet. */
function newName(shelf: Shelf, typed: string, visit: Visit): string {
  const name = typed.trim();
  if (!name) throw new Refusal(422, "The folder needs a name.");
  if (findFolder(shelf, name, visit)) throw new Refusal(422, `There is a folder called ${name} already.`);
  return name;
}
