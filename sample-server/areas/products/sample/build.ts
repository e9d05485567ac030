import type { LineAttributes } from "../../../../src/records/lines";
import type { OptionValue, ProductOption } from "../../../../src/records/products";
import { joined } from "../../../../src/words/joined";
import { type LineKindKey, lineKind, type SampleStep, usedIn } from "../../entities/sample/line-kinds";
import type { FlowStep, Makes, StoredFlow, StoredProduct } from "../rows";

interface SampleValue extends OptionValue {
  /** What a line takes from it. */
  makes?: Makes;
}

interface SampleOption extends Omit<ProductOption, "values"> {
  values: SampleValue[];
}

type Size = [width: number, height: number];

/** A product in short: it is made like a kind of line, and its choices say what they change. */
export interface SampleProduct extends Omit<Partial<StoredProduct>, "_id" | "flow" | "options"> {
  key: string;
  name: string;
  kind?: LineKindKey;
  /** Its own width and height. */
  size?: Size;
  options?: SampleOption[];
  /** What is asked about a step, by its process: "sides", "material", or an axis of its material. */
  asks?: Record<string, string[]>;
  /** Other processes that can do a step. */
  machines?: Record<string, string[]>;
  /** What was different before it was last changed. */
  earlier?: Makes;
  /** How the items of a kit are made, and how large. */
  itemKinds?: Record<string, [kind: LineKindKey, size?: Size]>;
}

const takenFrom = (attributes: LineAttributes, size?: Size): Makes => {
  const { sided, material, material_type_id, material_options } = attributes;
  const [width_mm, height_mm] = size ?? [attributes.width_mm, attributes.height_mm];
  return { width_mm, height_mm, sided, material, material_type_id, material_options };
};

const steps = (made: SampleStep[] = [], on: Pick<FlowStep, "item" | "part"> = {}): FlowStep[] =>
  made.map((step) => ({
    ...on,
    key: joined([on.item, on.part, step[0]], "-"),
    processId: `process-${step[0]}`,
    materials: usedIn(step),
  }));

export function toProduct(sample: SampleProduct): StoredProduct {
  const { key, kind, size, options = [], asks = {}, machines = {}, itemKinds = {}, earlier, ...product } = sample;
  const made = kind && lineKind(kind);
  const items = Object.entries(itemKinds);
  const flow: StoredFlow = {
    makes: made && takenFrom(made.attributes, size),
    choices: Object.fromEntries(
      options.map((option) => [
        option.key,
        Object.fromEntries(option.values.map((value) => [value.key, value.makes ?? {}])),
      ]),
    ),
    items: Object.fromEntries(items.map(([item, [of, size]]) => [item, takenFrom(lineKind(of).attributes, size)])),
    steps: [
      ...steps(made?.steps).map((step) => ({
        ...step,
        asks: asks[step.key],
        machines: machines[step.key]?.map((process) => `process-${process}`),
      })),
      ...items.flatMap(([item, [of]]) => steps(lineKind(of).steps, { item })),
    ],
  };
  return {
    parts: [],
    items: [],
    revision: 1,
    ...product,
    options: options.map((option) => ({
      ...option,
      values: option.values.map(({ makes: _makes, ...value }) => value),
    })),
    flow: flow.steps?.length ? flow : undefined,
    earlierFlow: earlier && { ...flow, makes: { ...flow.makes, ...earlier } },
    _id: `product-${key}`,
  };
}

/** A choice of sizes; the parts named take them, too. */
export const sizes = (
  all: [width: number, height: number, more?: Pick<OptionValue, "price" | "price_delta">][],
  parts: string[] = [],
): SampleOption => ({
  key: "size",
  name: "Size",
  values: all.map(([width_mm, height_mm, more]) => ({
    key: `${width_mm}x${height_mm}`,
    label: `${width_mm} × ${height_mm} mm`,
    ...more,
    makes: { width_mm, height_mm },
    parts: Object.fromEntries(parts.map((part) => [part, { width_mm, height_mm }])),
  })),
});

/** One side or both, for so much more. */
export const sides = (price_delta: number): SampleOption => ({
  key: "sides",
  name: "Printed sides",
  values: [
    { key: "single", label: "Single sided", makes: { sided: "single" } },
    { key: "double", label: "Double sided", price_delta, makes: { sided: "double" } },
  ],
});
