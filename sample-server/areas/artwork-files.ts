/*
 * Lists the files kept under an id, whether that is their entityId or their itemId, and leaves the
 * entityId out of each.
 */
import type { artworkFilesCalls } from "../../src/server-calls/artwork-files";
import type { Answers } from "../answers";
import { storedFiles } from "../stored-files";

export const artworkFiles: Answers<typeof artworkFilesCalls> = {
  "artworkFiles:forEntity": ({ entityId }, { list }) => ({
    files: [...list(storedFiles, { entityId }), ...list(storedFiles, { itemId: entityId })].map(
      ({ entityId: _entityId, ...file }) => file,
    ),
  }),
};
