import { save } from "@/app-frame/saving/save";
import type { RouteStep } from "@/records/steps";
import { confirm } from "@/screen-kit/dialogs";
import { saveSteps } from "./save-steps";

const WAITS_FOR: Record<string, string> = {
  artwork: "the customer's artwork",
  print_file: "a proof or the customer's approval",
};

/** Takes a step off its line, once the user has agreed. */
export async function removeStep(itemId: string, { _id: stepId, name, type = "" }: RouteStep): Promise<void> {
  const gate = WAITS_FOR[type];
  const isSure = await confirm(
    `Take ${name} off this line?`,
    gate
      ? `The print won't wait for ${gate}, and Zovri won't put this step back. You can add it again from Add a step.`
      : "Its tick and its note go with it. You can add the step again.",
    "Take off",
  );
  if (!isSure) return;
  await saveSteps(itemId, save("processes:removeStep", { stepId }), (now) => now.every((step) => step._id !== stepId));
}
