import { isCancelled, type LineItem } from "@/records/lines";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { counted } from "@/words/counted";
import { bringBack, cancelLines, duplicateLines, removeLines } from "./line-actions";
import type { LineMenuContext } from "./menu-context";
import { moveToGroup } from "./move-to-group";
import { priceAgain } from "./price-again";
import { stepsOnLines } from "./steps-on-lines";

type Context = LineMenuContext;

/** What can be done with several lines together, in the menu's order. */
export const pickedMenuOptions = (picked: readonly LineItem[], { groups, prices }: Context): ChooserOption[] => [
  ...(groups.length ? [{ key: "group", label: "Move to a group…" }] : []),
  { key: "add", label: "Add a step to them…", subtitle: "Laminate, cut, pack: added to each, where it goes" },
  {
    key: "same",
    label: "Same steps as another line…",
    subtitle: "Their steps are replaced; you see what changes first",
  },
  { key: "duplicate", label: "Duplicate them", subtitle: "A copy of each, just under it" },
  ...(prices
    ? [{ key: "price", label: "Work out their prices again", subtitle: "Prices typed by hand are kept" }]
    : []),
  ...(picked.some(isCancelled) ? [{ key: "back", label: "Bring them back" }] : []),
  { key: "cancel", label: "Cancel them", subtitle: "Kept on the job, crossed out and off the total" },
  { key: "remove", label: `Remove ${counted(picked.length, "line")} from the job`, destructive: true },
];

/** Asks what to do with the picked lines, and does it. "clear" when nothing is left to do with the picks. */
export async function pickedMenu(picked: readonly LineItem[], context: Context): Promise<"clear" | undefined> {
  const carryOut: Record<string, () => Promise<unknown>> = {
    group: () => moveToGroup(picked, context),
    add: () => stepsOnLines(picked, "add", context),
    same: () => stepsOnLines(picked, "same", context),
    price: () => priceAgain(picked),
    back: () => bringBack(picked),
    cancel: () => cancelLines(picked),
    duplicate: async () => {
      await duplicateLines(picked, context.jobId, context.allLines);
      return "clear";
    },
    remove: async () => ((await removeLines(picked)) ? "clear" : undefined),
  };
  const action = await context.choose({
    title: `${counted(picked.length, "line")} picked`,
    options: pickedMenuOptions(picked, context),
  });
  return (await carryOut[action ?? ""]?.()) === "clear" ? "clear" : undefined;
}
