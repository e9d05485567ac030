import { amountToSend } from "@/records/amount";
import type {
  MaterialUse,
  PlannedMaterial,
  StockChoice,
  StockItem,
  UsageEntry,
  UsageSuggestion,
} from "@/records/floor";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { inDigits } from "@/words/counted";
import { sum } from "@/words/sum";
import { distinct } from "../floor-words";

const USAGE_UNIT_WORDS: ReadonlyMap<string, string> = new Map([
  ["sqm", "m²"],
  ["sheet", "sheets"],
  ["lm", "metres"],
  ["each", "pieces"],
]);

export const unitWords = (unit: string): string => USAGE_UNIT_WORDS.get(unit) ?? unit;

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** The stock that fits what is wanted of a material. */
const fittingItems = (items: readonly StockItem[], wanted: Record<string, string> = {}): StockItem[] =>
  items.filter(({ options = {} }) =>
    Object.entries(options).every(([key, value]) => !wanted[key] || isSame(String(value), wanted[key])),
  );

/** Of the stock that fits, the preferred one, else the first. */
export function matchingItem(items: readonly StockItem[], wanted?: Record<string, string>): StockItem | undefined {
  const fitting = fittingItems(items, wanted);
  return fitting.find(({ preferred }) => preferred) ?? fitting[0];
}

/** One material of the usage form, as it is typed. */
export interface UsedMaterial {
  plan: PlannedMaterial;
  name: string;
  items: readonly StockItem[];
  stockId?: string;
  qty: string;
  waste: string;
  batch: string;
}

/**
 * The form filled in with what was planned, and with the waste and the batches that are noted already.
 * @param now What is noted by now: what somebody has told since then counts more than the plan.
 */
export const asPlanned = (
  { planned, options }: Pick<UsageSuggestion, "planned" | "options">,
  noted: readonly MaterialUse[] = [],
  now = noted,
): UsedMaterial[] =>
  planned.map((plan) => {
    const type = options.find(({ material_type_id }) => material_type_id === plan.material_type_id);
    const items = type?.items ?? [];
    const names = [plan.name, ...fittingItems(items, plan.options).map(({ description }) => description)];
    const isOfIt = ({ name }: MaterialUse) => planned.length === 1 || names.includes(name);
    const uses = now.filter(isOfIt);
    const isNews = uses.length > 0 && !isSameValue(uses, noted.filter(isOfIt));
    const told = isNews ? items.find(({ description }) => uses.some(({ name }) => name === description)) : undefined;
    const wasted = sum(uses.map(({ waste = 0 }) => waste));
    return {
      plan,
      name: plan.name || type?.typeName || "Material",
      items,
      stockId: told?._id ?? plan.supplier_item_id ?? matchingItem(items, plan.options)?._id,
      // The plan goes off the stock as it is: a sticker may take 0.0004 m².
      qty: isNews ? inDigits(sum(uses.map(({ qty }) => qty))) : String(plan.qty ?? 0),
      waste: wasted ? inDigits(wasted) : "",
      batch: distinct(uses.map(({ batch }) => batch)).join(", "),
    };
  });

const TYPED = ["stockId", "qty", "waste", "batch"] as const;

/** What is typed of the materials, each value by itself: somebody else may have changed another one. */
export const typedIn = (materials: readonly UsedMaterial[]): Record<string, string | undefined> =>
  Object.fromEntries(
    materials.flatMap((material, index) => TYPED.map((field) => [`${index} ${field}`, material[field]])),
  );

export const withTyped = (materials: readonly UsedMaterial[], typed: ReturnType<typeof typedIn>): UsedMaterial[] =>
  materials.map((material, index) => {
    const [stockId, qty = "", waste = "", batch = ""] = TYPED.map((field) => typed[`${index} ${field}`]);
    return { ...material, stockId, qty, waste, batch };
  });

/** What is told of a material. An empty amount is none; one that is no number is refused. */
export function usageEntry({ plan, stockId, qty, waste, batch }: UsedMaterial): UsageEntry {
  const wasted = amountToSend(waste) ?? 0;
  return {
    material_type_id: plan.material_type_id,
    ...(plan.options && { options: plan.options }),
    ...(stockId && { supplier_item_id: stockId }),
    qty: amountToSend(qty) ?? 0,
    unit: plan.unit,
    ...(wasted > 0 && { waste: wasted }),
    ...(batch.trim() && { batch: batch.trim() }),
  };
}

/**
 * Whether this is what a step is noted to have used. Nothing when only the stock may be another: where the uses don't
 * name it, they look the same as before.
 */
export function isTold(
  materials: readonly UsedMaterial[],
  uses: readonly MaterialUse[] = [],
  before?: readonly MaterialUse[],
): boolean | undefined {
  const found = materials.map((material) => {
    const { qty, unit, waste = 0, batch = "" } = usageEntry(material);
    const wanted = { qty, unit, waste, batch };
    const names = uses.flatMap(({ name, source, qty, unit, waste = 0, batch = "" }) =>
      source !== "estimate" && isSameValue({ qty, unit, waste, batch }, wanted) ? [name] : [],
    );
    const stock = material.items.find(({ _id }) => _id === material.stockId);
    return { isThere: names.length > 0, isNamed: names.includes(stock?.description ?? material.name) };
  });
  if (!found.every(({ isThere }) => isThere)) return false;
  return found.every(({ isNamed }) => isNamed) || !isSameValue(uses, before) || undefined;
}

/** What a step uses from now on: the stock that was picked, and as planned where none was. */
export const stockChoices = (
  { planned, options }: Pick<UsageSuggestion, "planned" | "options">,
  picked: Readonly<Record<string, string>>,
): StockChoice[] =>
  options.map(({ material_type_id, items }) => {
    const plan = planned.find((other) => other.material_type_id === material_type_id);
    const item = items.find(({ _id }) => _id === picked[material_type_id]);
    if (item) return { material_type_id, options: item.options ?? plan?.options ?? {}, supplier_item_id: item._id };
    const kept = plan?.supplier_item_id;
    return { material_type_id, options: plan?.options ?? {}, ...(kept && { supplier_item_id: kept }) };
  });
