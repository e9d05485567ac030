import { fold } from "../../engine/search";
import type { Visit, Writer } from "../../engine/store";
import { isSentBack } from "./files-for-line";
import { followProofs, takeOff } from "./proof-states";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

/** Keeps a print file: the line that it is for moves on to the customer's approval. */
export function addPrintFile(file: KeptFile, visit: Visit, records: Writer): void {
  const { itemId } = file;
  // Nobody has to look at what Zovri made any more once there is another.
  const unsure = itemId ? records.list(storedFiles, { itemId, isUnsure: true }) : [];
  for (const { _id } of unsure) records.remove(storedFiles, _id);
  records.add(storedFiles, { ...file, ...afterSentBack(file, visit, records) });
  if (itemId) followProofs(records, visit, itemId);
}

/** A new one is the next version of one that the customer has sent back, and takes its place. */
function afterSentBack(file: KeptFile, visit: Visit, records: Writer): Pick<KeptFile, "version" | "side"> {
  const earlier = sentBackBefore(file, records);
  if (!earlier) return {};
  takeOff(records, visit, earlier);
  return { version: (earlier.version ?? 1) + 1, side: earlier.side };
}

/** Of several that were sent back it is the one that has the most words of its name in common with the new file's. */
function sentBackBefore({ itemId, role, name }: KeptFile, { list }: Writer): KeptFile | undefined {
  if (!itemId) return undefined;
  const words = fold(name).split(" ");
  const inCommon = (file: KeptFile) => words.filter((word) => fold(file.name).split(" ").includes(word)).length;
  const [likest, next] = list(storedFiles, { itemId, role })
    .filter(isSentBack)
    .sort((one, other) => inCommon(other) - inCommon(one));
  return likest && next && inCommon(likest) === inCommon(next) ? undefined : likest;
}
