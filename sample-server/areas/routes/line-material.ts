import { isDeepStrictEqual } from "node:util";
import { isSided, type LineAttributes } from "../../../src/records/lines";
import { attributesOf, cleanChoice, fitsOptions, typePick } from "../../../src/records/material-picks";
import type { Visit, Writer } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { setOnLine } from "../lines/job-lines";
import { materialNames } from "../material-types/names";
import { allMaterials } from "../material-types/with-items";
import type { StoredProcess } from "../processes/rows";
import { type StepWithProcess, stepsOf } from "./line-steps";
import { followQuantity } from "./pieces-made";
import type { StoredStep } from "./rows";
import { steps } from "./tables";

type Material = StoredStep["materials"][number];

const materialOf = ({ material_type_id, material_options: options }: LineAttributes): Material[] =>
  material_type_id ? [{ material_type_id, options }] : [];

/** Tells what a line itself is made of from what goes on top, such as laminate. */
const isOwn =
  ({ process }: StepWithProcess, { material_type_id }: LineAttributes) =>
  (used: Material, index: number): boolean =>
    process.prints ? index === 0 : used.material_type_id === material_type_id;

/** What a line or part is made of, in words: the stock that its steps use, and what was quoted where that differs. */
export function materialWords({ _id, attributes = {} }: StoredEntity, reader: Pick<Visit, "list">): string | undefined {
  const { material, material_type_id, material_options = {} }: LineAttributes = attributes;
  if (!material || !material_type_id) return material;
  const [used] = stepsOf(_id, reader).flatMap((one) => one.step.materials.filter(isOwn(one, attributes)));
  const isAsQuoted = !used || (used.material_type_id === material_type_id && fitsOptions(used, material_options));
  return isAsQuoted ? material : `${materialNames(reader)(used)} (quoted as ${material})`;
}

/**
 * A line was changed: what is still to be made of it is made of what it says now, printed on as many sides, and of as
 * many pieces.
 */
export function followLine(records: Writer, visit: Visit, old: StoredEntity): void {
  const { _id, attributes: before = {} } = old;
  followQuantity(records, visit, old);
  const { attributes: now = {} } = records.get(entities, _id);
  const own = materialOf(now);
  const isOfOther = !isDeepStrictEqual(own, materialOf(before));
  for (const one of stepsOf(_id, records).filter(({ step }) => !step.doneAt)) {
    const { step, process } = one;
    if (process.sides && isSided(now.sided) && now.sided !== before.sided)
      records.patch(steps, step._id, { sided: now.sided });
    const onTop = step.materials.filter((used, index) => !isOwn(one, before)(used, index));
    if (isOfOther && (process.prints || onTop.length < step.materials.length))
      records.patch(steps, step._id, { materials: [...own, ...onTop], planned: undefined });
  }
}

type HowMade = Pick<StoredStep, "processId" | "materials" | "sided" | "makes">;

/** A step of another line or of a product, on the material and the sides of this line; without them where it says none. */
export function ownStep(
  { processId, materials, sided, makes }: HowMade,
  ofOther: HowMade[],
  own: LineAttributes = {},
): HowMade {
  const [main] = ofOther.flatMap((step) => step.materials);
  return {
    processId,
    materials: materials.flatMap((used) => (used.material_type_id === main?.material_type_id ? materialOf(own) : used)),
    sided: sided && isSided(own.sided) ? own.sided : undefined,
    makes,
  };
}

/** A print that comes without a material is on that of its line. */
export const onLineMaterial = <Step extends Partial<HowMade>>(
  step: Step,
  { sides }: StoredProcess,
  own: LineAttributes = {},
): Step => ({
  ...step,
  materials: materialOf(own),
  sided: step.sided ?? (sides && isSided(own.sided) ? own.sided : undefined),
});

/** What the office says of a line's print, the line says, too: its material and its sides. */
export function followPrint(
  records: Writer,
  { now }: Visit,
  itemId: string,
  { materials, sided }: Partial<HowMade>,
): void {
  const [used] = materials ?? [];
  const type = allMaterials(records).find(({ _id }) => _id === used?.material_type_id);
  if (type) setOnLine(records, now, itemId, attributesOf(typePick(type, cleanChoice(type, used?.options))));
  if (sided) setOnLine(records, now, itemId, { sided });
}
