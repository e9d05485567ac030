import { isItStillOpen } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { FileCheck, LineFiles } from "@/records/line-files";
import { type ChooserOption, useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { joined } from "@/words/joined";
import { fileName } from "../artwork-words";
import { fileNow } from "./answer-proof";

/** "04 · Window vinyl" is "04" for short. */
export const shortLabel = ({ suggestedLabel }: FileCheck): string | undefined => suggestedLabel?.split(" · ")[0];

/** Every line and part of a job that a file can go to. */
const lineChoices = (items: readonly LineFiles[], leftOut: string): ChooserOption[] =>
  items
    .flatMap(({ itemId, code, name = "", parts = [] }) => [
      { key: itemId, label: joined([code, name]) || "A line" },
      ...parts.map((part) => ({ key: part.id, label: `${name || "A line"} › ${part.name || "A part"}` })),
    ])
    .filter(({ key }) => key !== leftOut);

/** What is asked before a file changes its line. `chosen` is the line that the user has picked, in words. */
function moveQuestion(check: FileCheck, chosen?: string) {
  const { itemLabel = "this line", suggestedLabel, sameFileThere } = check;
  const file = fileName({ name: check.fileName });
  const printFileToo = "with any print file Zovri made from it that nobody approved.";
  if (chosen === undefined && sameFileThere)
    return {
      title: `Take it off ${itemLabel}?`,
      message: `${suggestedLabel ?? "The other line"} already has "${file}", so this copy comes off ${itemLabel}, ${printFileToo}`,
      action: "Take it off",
      destructive: true,
    };
  const label = chosen ?? suggestedLabel ?? "that line";
  return {
    title: `Move it to ${label}?`,
    message: `"${file}" comes off ${itemLabel} and goes on ${label}, ${printFileToo}`,
    action: "Move it",
    destructive: false,
  };
}

export type CheckAnswer = "move" | "keep_part" | "keep" | "another line";

/** Settles where a doubtful file goes. */
export function useAnswerCheck(items: readonly LineFiles[]) {
  const choose = useChooser();
  return async (check: FileCheck, answer: CheckAnswer): Promise<void> => {
    const { fileId, itemId: from, suggestedId } = check;
    const isMove = answer === "move" || answer === "another line";
    let itemId: string | undefined;
    if (answer === "another line" || (isMove && !suggestedId)) {
      const options = lineChoices(items, from);
      const chosen = await choose({ title: "Which line is it for?", options });
      if (!chosen) return;
      itemId = chosen;
    }
    if (isMove) {
      const chosen = itemId && lineChoices(items, from).find(({ key }) => key === itemId)?.label;
      const { title, message, action, destructive } = moveQuestion(check, chosen);
      if (!(await confirm(title, message, action, destructive))) return;
    }
    await save("artworkFiles:resolveCheck", {
      fileId,
      answer: answer === "another line" ? "move" : answer,
      ...(itemId && { itemId }),
    }).catch(isItStillOpen(async () => !!(await fileNow(from, fileId))?.check));
  };
}
