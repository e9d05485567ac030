import { joined } from "@/words/joined";
import type { KitItem, OptionValue, Product, ProductOption, ProductPart, ProductVariant } from "./products";

/** A full choice: each option at the value that was given, or at its first one. */
export function settle(options: readonly ProductOption[] = [], given: ProductVariant = {}): ProductVariant {
  return Object.fromEntries(
    options.flatMap(({ key, values }) => {
      const value = values?.find((one) => one.key === given[key]) ?? values?.[0];
      return value ? [[key, value.key]] : [];
    }),
  );
}

/** The values that a choice stands for, in the order of the options. */
export function chosenValues(options: readonly ProductOption[] = [], given?: ProductVariant): OptionValue[] {
  const choice = settle(options, given);
  return options.flatMap(({ key, values }) => values?.find((value) => value.key === choice[key]) ?? []);
}

/** "900 × 600 · Double sided"; nothing without a choice. */
export const choiceLabel = (values: readonly OptionValue[]): string | undefined =>
  values.map(({ label }) => label).join(" · ") || undefined;

/** What a product is called on a job: "Lease board — 600 × 450 mm". */
export const nameOnJob = (name?: string, label?: string): string => joined([name, label], " — ");

const CHANGED_BY_CHOICE = ["quantity", "width_mm", "height_mm", "material"] as const;

/** A part as the chosen values make it, the last one counting most; nothing when one of them leaves it out. */
export function applyTo(part: ProductPart, chosen: readonly OptionValue[]): ProductPart | undefined {
  const changes = chosen.flatMap(({ parts }) => parts?.[part.key] ?? []);
  if (changes.some(({ included }) => included === false)) return undefined;
  const changed = changes.flatMap((change) =>
    CHANGED_BY_CHOICE.flatMap((key) => (change[key] == null ? [] : [[key, change[key]]])),
  );
  return { ...part, ...Object.fromEntries(changed) };
}

/** What a product adds to a job with a given choice. */
export function resolve({ options, parts = [], items = [] }: Product, given?: ProductVariant) {
  const chosen = chosenValues(options, given);
  const resolved = (all: readonly ProductPart[]) => all.flatMap((part) => applyTo(part, chosen) ?? []);
  const isLeftOut = ({ key }: KitItem) => chosen.some((value) => value.items?.[key]?.included === false);
  return {
    label: choiceLabel(chosen),
    parts: resolved(parts),
    items: items.filter((item) => !isLeftOut(item)).map((item) => ({ ...item, parts: resolved(item.parts ?? []) })),
  };
}

/** A part while it is being added: its numbers are texts that can be typed over. */
export interface PartRow extends Pick<ProductPart, "key" | "name" | "same_size_as"> {
  quantity: string;
  width: string;
  height: string;
  /** It stays off the job. */
  skip: boolean;
}

const typed = (number?: number | null): string => (number == null ? "" : String(number));

/** The parts that a choice gives, ready to be typed over. */
export const fill = (product: Product, given?: ProductVariant): PartRow[] =>
  resolve(product, given).parts.map(({ key, name, same_size_as, quantity, width_mm, height_mm }) => ({
    key,
    name,
    same_size_as,
    quantity: typed(quantity),
    width: typed(width_mm),
    height: typed(height_mm),
    skip: false,
  }));

type Linked = Pick<ProductPart, "key" | "same_size_as">;

/** The part whose size a part ends up with: its own, or where its links to others lead. */
export function sizedAs<Part extends Linked>(part: Part, parts: readonly Part[], passed: readonly Part[] = []): Part {
  if (!part.same_size_as || passed.includes(part)) return part;
  const other = parts.find(({ key }) => key === part.same_size_as);
  return other ? sizedAs(other, parts, [...passed, part]) : part;
}

export function sizeOf(row: PartRow, rows: readonly PartRow[]): Pick<PartRow, "width" | "height"> {
  const { width, height } = sizedAs(row, rows);
  return { width, height };
}
