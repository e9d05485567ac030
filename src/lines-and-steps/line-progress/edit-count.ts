/*
 * Opens a one-field editor for the pieces done of a step, which saves them through
 * "routes:progress".
 */
import { readKey } from "@/app-frame/reading/use-rpc";
import { type RouteStep, shortStep } from "@/records/steps";
import { editField } from "@/screen-kit/edit/edit-field";
import { inDigits } from "@/words/counted";

/** Asks how many pieces of a step are done. */
export function editCount(lineId: string, { _id: stepId, name, qtyDone = 0 }: RouteStep, quantity: number): void {
  const short = shortStep(name);
  // If doneAt was set meanwhile, a lower count would open the step again, so the editor says so
  // first. The full quantity, as 4 of 4, agrees with a finished step and is saved unasked.
  editField({
    title: `${short}: pieces done`,
    label: `How many of ${inDigits(quantity)} are done`,
    value: qtyDone,
    path: "routes:progress",
    args: { stepId },
    record: {
      of: readKey("processes:forItems", { itemIds: [lineId] }),
      at: [lineId, stepId],
      as: "qtyDone",
      takesBack: { value: "doneAt", means: `${short} is finished by now`, unless: String(quantity) },
    },
    key: "qty",
    number: true,
  });
}
