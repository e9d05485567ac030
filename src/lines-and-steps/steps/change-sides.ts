import { saveAtOnce } from "@/app-frame/save-at-once";
import { SIDED_WORDS } from "@/records/lines";
import type { RouteStep, StepSides } from "@/records/steps";
import { sayError } from "@/screen-kit/dialogs";
import { shownOnSteps } from "./shown-on-steps";
import type { StepsContext } from "./steps-context";

const NOT_SAID = "not said";
const CHOICES = { ...SIDED_WORDS, [NOT_SAID]: "Not said" };

/** Asks which sides a step prints. */
export async function changeSides({ _id: stepId, name, sided: before }: RouteStep, { choose }: StepsContext) {
  const picked = await choose({
    title: `${name}: printed sides`,
    options: Object.entries(CHOICES).map(([key, label]) => ({ key, label, current: key === (before ?? NOT_SAID) })),
  });
  if (!picked) return;
  const sided = picked === NOT_SAID ? null : (picked as StepSides);
  const shows = shownOnSteps((step) =>
    step._id !== stepId || (step.sided ?? null) === sided ? step : { ...step, sided: sided ?? undefined },
  );
  saveAtOnce("processes:updateStep", { stepId, sided }, { of: `${stepId} sides`, shows: [shows] }).catch(sayError);
}
