import { isSided, type LineAttributes } from "../../../src/records/lines";
import { choiceName, valueLabel } from "../../../src/records/material-picks";
import type { MaterialType } from "../../../src/records/materials";
import { settle } from "../../../src/records/product-choices";
import type { FlowAnswers, ProductVariant } from "../../../src/records/products";
import type { Visit } from "../../engine/store";
import { allMaterials } from "../material-types/with-items";
import { processes } from "../processes/tables";
import type { FlowStep, Makes, StoredProduct } from "./rows";

type Reader = Pick<Visit, "list">;

/** What is chosen when a product goes on a line. */
export interface Chosen {
  variant?: ProductVariant;
  answers?: FlowAnswers;
  /** Which item of a kit the line is. */
  itemKey?: string;
}

/** What a line says of the product that it is made from. */
export const chosenOn = ({ variant, flow_answers, product_item }: LineAttributes): Chosen => ({
  variant,
  answers: flow_answers,
  itemKey: product_item,
});

/** How a line, or one of its parts, is made. What was archived goes onto no new line where another can do the step. */
export const flowFor = (
  { flow }: StoredProduct,
  { list }: Reader,
  { itemKey, partKey }: { itemKey?: string; partKey?: string } = {},
): FlowStep[] =>
  (flow?.steps ?? [])
    .filter(({ item, part }) => item === itemKey && part === partKey)
    .map((step) => {
      const all = [step.processId, ...(step.machines ?? [])];
      const [processId = step.processId, ...machines] = all.filter((_id) => !list(processes, { _id })[0]?.archived);
      return { ...step, processId, machines };
    });

/** What a line takes from its product: what the product makes, changed by its choices and by what was answered. */
export function makesOf(product: StoredProduct, { variant, answers = {}, itemKey }: Chosen, reader: Reader): Makes {
  const { flow = {}, options } = product;
  const choices = Object.entries(settle(options, variant)).map(([option, value]) => flow.choices?.[option]?.[value]);
  // Where nothing says the sides, they aren't named here, and the line keeps its own.
  const sides = Object.values(answers).flatMap(({ sided }) => (sided ? { sided } : []))[0];
  const makes: Makes = Object.assign({}, flow.makes, flow.items?.[itemKey ?? ""], ...choices, sides);
  const own = flowFor(product, reader, { itemKey }).find(
    ({ key, materials: [first] }) => answers[key] && first?.material_type_id === makes.material_type_id,
  );
  const [material] = own ? answered(own, answers).materials : [];
  const type = allMaterials(reader).find(({ _id }) => _id === material?.material_type_id);
  if (!material || !type) return makes;
  const material_options = material.options ?? {};
  return {
    ...makes,
    material: choiceName(type, material_options),
    material_type_id: type._id,
    material_options,
  };
}

/** A step with the machine and material that were picked for it. */
function answered({ key, processId, materials }: FlowStep, answers: FlowAnswers = {}) {
  const { machine = processId, material_type_id, options } = answers[key] ?? {};
  const [first, ...others] = materials;
  const material = material_type_id ? { material_type_id } : first;
  return {
    processId: machine,
    materials: material ? [{ ...material, options: { ...material.options, ...options } }, ...others] : [],
  };
}

/** The steps that a line or part gets, printed on the sides that it is printed on. */
export const stepsFrom = (flow: FlowStep[], answers: FlowAnswers | undefined, sided: unknown, { list }: Reader) =>
  flow.map((step) => {
    const { processId, materials } = answered(step, answers);
    const [process] = list(processes, { _id: processId });
    return { processId, materials, sided: process?.sides && isSided(sided) ? sided : undefined };
  });

/** The material that the words of a part name: "ACM 3mm White". */
export function madeOfWords(material: string | undefined, types: MaterialType[]): Makes {
  const [type] = types
    .filter(({ name }) => material?.startsWith(name))
    .sort((one, other) => other.name.length - one.name.length);
  if (!type || !material) return { material };
  const words = material.slice(type.name.length).split(" ");
  const options = type.axes.flatMap((axis) =>
    axis.values.filter((value) => words.includes(valueLabel(axis, value))).map((value) => [axis.key, value]),
  );
  return { material, material_type_id: type._id, material_options: Object.fromEntries(options) };
}
