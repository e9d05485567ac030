import { save } from "@/app-frame/saving/save";
import { type MaterialPick, materialChanged, NO_MATERIAL } from "@/records/material-picks";
import type { RouteStep, StepMaterial } from "@/records/steps";
import { saveSteps } from "./save-steps";
import type { StepsContext } from "./steps-context";

/** Asks what board, roll or film a step brings in. */
export async function changeUses(step: RouteStep, { itemId, choose, pickMaterial }: StepsContext): Promise<void> {
  if (step.materials.length) {
    const way = await choose({
      title: `What ${step.name} uses`,
      options: [
        { key: "pick", label: "Pick another material" },
        { key: "none", label: "Nothing: it works on what came before" },
      ],
    });
    if (way === "none") await setMaterials(itemId, step._id, []);
    if (way !== "pick") return;
  }
  const { typeId, options } = (await pickMaterial(NO_MATERIAL, { listOnly: true })) ?? NO_MATERIAL;
  if (typeId) await setMaterials(itemId, step._id, [{ material_type_id: typeId, options: options ?? undefined }]);
}

function setMaterials(itemId: string, stepId: string, materials: StepMaterial[]): Promise<unknown> {
  const isSet = (step: RouteStep) =>
    step.materials.length === materials.length &&
    materials.every((one, index) => !materialChanged(asPick(one), asPick(step.materials[index])));
  return saveSteps(itemId, save("processes:updateStep", { stepId, materials }), (now) =>
    now.some((step) => step._id === stepId && isSet(step)),
  );
}

const asPick = (material?: StepMaterial): MaterialPick => ({
  ...NO_MATERIAL,
  typeId: material?.material_type_id ?? null,
  options: material?.options ?? null,
});
