import { saveAtOnce } from "@/app-frame/save-at-once";
import { type MaterialPick, materialChanged, NO_MATERIAL } from "@/records/material-picks";
import { type RouteStep, type StepMaterial, unnamed } from "@/records/steps";
import { sayError } from "@/screen-kit/dialogs";
import { shownOnSteps } from "./shown-on-steps";
import type { StepsContext } from "./steps-context";

/** Asks what board, roll or film a step brings in. */
export async function changeUses(step: RouteStep, { choose, pickMaterial }: StepsContext): Promise<void> {
  if (step.materials.length) {
    const way = await choose({
      title: `What ${step.name} uses`,
      options: [
        { key: "pick", label: "Pick another material" },
        { key: "none", label: "Nothing: it works on what came before" },
      ],
    });
    if (way === "none") setMaterials(step._id, []);
    if (way !== "pick") return;
  }
  const { typeId, options, text } = (await pickMaterial(NO_MATERIAL, { listOnly: true })) ?? NO_MATERIAL;
  if (typeId)
    setMaterials(step._id, [{ material_type_id: typeId, options: options ?? undefined, name: text ?? undefined }]);
}

function setMaterials(stepId: string, materials: StepMaterial[]): void {
  const isSet = (step: RouteStep) =>
    step.materials.length === materials.length &&
    materials.every((one, index) => !materialChanged(asPick(one), asPick(step.materials[index])));
  const shows = shownOnSteps((step) => (step._id !== stepId || isSet(step) ? step : { ...step, materials }));
  const args = { stepId, materials: unnamed(materials) };
  saveAtOnce("processes:updateStep", args, { of: `${stepId} uses`, shows: [shows] }).catch(sayError);
}

const asPick = (material?: StepMaterial): MaterialPick => ({
  ...NO_MATERIAL,
  typeId: material?.material_type_id ?? null,
  options: material?.options ?? null,
});
