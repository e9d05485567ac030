import type { ArtworkSuggestion } from "../../../src/records/incoming-artwork";
import { fold } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { lineLabel } from "../artwork-files/line-files";
import { storedFiles } from "../artwork-files/tables";

import { linesOf, linesToMake, type StoredLine } from "../lines/job-lines";
import type { Incoming } from "./rows";
import { incoming } from "./tables";

type Reader = Pick<Visit, "list">;

/** What came in for a job and still waits for somebody. */
export const waitingOn = (jobId: string, reader: Reader): Incoming[] =>
  reader.list(incoming, { jobId }).filter((entry) => !entry.isDone && !isOnLine(entry, reader));

const isOnLine = ({ placedAs }: Incoming, { list }: Reader): boolean =>
  placedAs !== undefined && list(storedFiles, { _id: placedAs }).length > 0;

/** Until somebody has downloaded the first files from there. */
export const warnsOfWeTransfer = ({ list, staff }: Visit): boolean =>
  !list(incoming, { service: "wetransfer", doneBy: staff._id }).length;

interface Match extends Pick<ArtworkSuggestion, "why" | "sure"> {
  line: StoredLine;
}

/** The line or part that a file looks like: by its code, by a file that is there already, by its name, or by a guess. */
export function matchOf({ jobId, name, guessId }: Incoming, reader: Reader): Match | undefined {
  const lines = linesToMake(jobId, reader).flatMap((line) => [line, ...linesOf(line._id, reader)]);
  const words = ` ${fold(name)} `;
  const byCode = lines.filter((line) => words.startsWith(` ${fold(String(line.attributes?.item_code ?? "?"))} `));
  const byFile = lines.filter(({ _id }) => earlierOn(_id, name, reader));
  const byName = lines.filter((line) => words.includes(` ${fold(line.name)} `));
  const guessed = lines.find(({ _id }) => _id === guessId);
  for (const [why, found] of [["code", byCode] as const, ["name", byFile] as const, ["name", byName] as const])
    if (found[0]) return { line: found[0], why, sure: found.length === 1 };
  return guessed && { line: guessed, why: "assistant", sure: false };
}

/** The newest artwork of the same name on a line: what comes in now is its next version. */
export const earlierOn = (itemId: string, name: string, { list }: Reader) =>
  list(storedFiles, { itemId, role: "source_artwork" })
    .filter((file) => fold(file.name) === fold(name))
    .sort((a, b) => (b.version ?? 1) - (a.version ?? 1))[0];

/** An entry as the app gets it. */
export function suggestionOf(entry: Incoming, visit: Visit): ArtworkSuggestion {
  const { _id: key, jobId, threadId, holds, guessId, isLocked, placedAs, isDone, doneBy, ...told } = entry;
  const { kind, name, fileId } = told;
  const match = kind === "file" ? matchOf(entry, visit) : undefined;
  const earlier = match && earlierOn(match.line._id, name, visit);
  const isPart = match?.line.attributes?.item_type === "part";
  return {
    ...told,
    key,
    thumbnailUrl: fileId && /\.(pdf|ai|png|jpe?g)$/i.test(name) ? `/api/drive/${fileId}?thumb` : undefined,
    itemId: match?.line._id,
    lineId: isPart ? match?.line.parentId : undefined,
    itemLabel: match && lineLabel(match.line),
    why: match?.why,
    sure: match?.sure,
    replaces: earlier && { version: earlier.version ?? 1, name: earlier.name, addedAt: earlier.createdAt },
    canUse: !isLocked,
  };
}
