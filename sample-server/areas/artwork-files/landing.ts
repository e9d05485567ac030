import { fold } from "../../engine/search";
import type { Visit, Writer } from "../../engine/store";
import { getLine, isService, type StoredLine } from "../lines/job-lines";
import { runScript } from "../scripts/carrying-out";
import { flowOf } from "../scripts/program";
import type { StoredScript } from "../scripts/rows";
import { scripts } from "../scripts/tables";
import { isSentBack } from "./files-for-line";
import { followArtwork } from "./proof-states";
import { storedFiles } from "./tables";

/** Artwork has come for a line or part: nobody waits for it any more, and the scripts that wait for it run. */
export function landArtwork(itemId: string, visit: Visit, records: Writer): void {
  followArtwork(records, visit, itemId);
  const { list } = records;
  for (const script of list(scripts, { runsWhen: "artwork", enabled: true }))
    runScript(script, { itemId }, visit, records);
  const line = getLine(records, itemId);
  // A part may be printed from its line's. What the customer has, or has approved, stays.
  const made = [itemId, line.parentId].flatMap((id) => list(storedFiles, { itemId: id, role: "print_file" }));
  if (isService(line) || !made.every(isSentBack)) return;
  const maker = list(scripts, { runsWhen: "print_file", enabled: true }).find((script) => fits(script, line));
  if (maker) runScript(maker, { itemId }, visit, records);
}

/** Some are for lines made of one material. There is nothing that could look at the artwork itself. */
function fits({ code }: StoredScript, { attributes }: StoredLine): boolean {
  const [, material = ""] = /made of (.+)/.exec(flowOf(code).fits?.label ?? "") ?? [];
  return fold(attributes?.material ?? "").includes(fold(material));
}
