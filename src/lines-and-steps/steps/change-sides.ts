import { save } from "@/app-frame/saving/save";
import { SIDED_WORDS } from "@/records/lines";
import type { RouteStep, StepSides } from "@/records/steps";
import { saveSteps } from "./save-steps";
import type { StepsContext } from "./steps-context";

const NOT_SAID = "not said";
const CHOICES = { ...SIDED_WORDS, [NOT_SAID]: "Not said" };

/** Asks which sides a step prints. */
export async function changeSides({ _id: stepId, name, sided: before }: RouteStep, { itemId, choose }: StepsContext) {
  const picked = await choose({
    title: `${name}: printed sides`,
    options: Object.entries(CHOICES).map(([key, label]) => ({ key, label, current: key === (before ?? NOT_SAID) })),
  });
  if (!picked) return;
  const sided = picked === NOT_SAID ? null : (picked as StepSides);
  await saveSteps(itemId, save("processes:updateStep", { stepId, sided }), (now) =>
    now.some((step) => step._id === stepId && (step.sided ?? null) === sided),
  );
}
