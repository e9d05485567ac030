import { type LineAttributes, type LineItem, type PriceSource, pieces } from "../../../../src/records/lines";
import { choiceName, cleanChoice, fitsOptions } from "../../../../src/records/material-picks";
import type { MaterialType, SupplierItem } from "../../../../src/records/materials";
import { PRICE_BASES, type PriceBasis } from "../../../../src/records/processes";
import { type StepMaterial, shortStep } from "../../../../src/records/steps";
import type { StoredProcess } from "../../processes/rows";
import { dollars, inPieces, round } from "./money";

/** A material as a line or one of its steps names it. */
interface MaterialUsed {
  typeId: string;
  options?: Record<string, string>;
  itemId?: string;
}

interface Pieces {
  quantity: number;
  width_mm?: number;
  height_mm?: number;
  sided?: string;
}

export interface ToMake extends Pieces {
  materials: MaterialUsed[];
  processes: Pick<StoredProcess, "name" | "price" | "prints">[];
}

/** A step with what it is a step of. */
interface MadeStep {
  step: { materials: Omit<StepMaterial, "name">[]; planned?: Omit<StepMaterial, "name">[] };
  process: ToMake["processes"][number];
}

/** How a line or part is made: from its own material, and from what its steps bring in besides. */
export function toMake(attributes: LineAttributes, quantity: number, steps: MadeStep[]): ToMake {
  const { width_mm, height_mm, sided, material_type_id, material_options, supplier_item_id } = attributes;
  const own: MaterialUsed[] = material_type_id
    ? [{ typeId: material_type_id, options: material_options, itemId: supplier_item_id }]
    : [];
  const brought = steps.flatMap(({ step: { materials, planned = materials } }) =>
    planned.map((used): MaterialUsed => ({ typeId: used.material_type_id, options: used.options })),
  );
  return {
    quantity,
    width_mm,
    height_mm,
    sided,
    materials: [...own, ...brought.filter(({ typeId }) => typeId !== material_type_id)],
    processes: steps.map(({ process }) => process),
  };
}

/** What one material or step adds to the price of all pieces. */
export interface PriceRow {
  label: string;
  amount: number;
  /** It doesn't grow with the number of pieces. */
  once?: boolean;
}

export const areaOf = ({ width_mm = 0, height_mm = 0 }: Omit<Pieces, "quantity">): number | undefined =>
  (width_mm * height_mm) / 1e6 || undefined;

/** How many units of a basis one piece has; nothing while it has no size. */
const UNITS_OF: Record<PriceBasis, (pieces: Pieces) => number | undefined> = {
  each: () => 1,
  sqm: areaOf,
  lm: ({ width_mm = 0, height_mm = 0 }) => (2 * (width_mm + height_mm)) / 1000 || undefined,
  hour: () => 1,
  run: () => 1,
};

/** The variant that is sold cheapest, or the one that was picked. */
const itemFor = ({ items }: MaterialType, { options = {}, itemId }: MaterialUsed): SupplierItem | undefined =>
  items
    .filter((item) => !item.archived && item.sellPrice && fitsOptions(item, options))
    .sort((one, other) => (one.sellPrice ?? 0) - (other.sellPrice ?? 0))
    .sort((one, other) => Number(other._id === itemId) - Number(one._id === itemId))[0];

/** "2.52 m² at $60". */
const workingOf = (units: number, basis: PriceBasis, rate: number): string => {
  const { unit, behindAmount } = PRICE_BASES.find(({ key }) => key === basis) ?? { unit: "", behindAmount: "" };
  return units === 1 ? `${dollars(rate)}${behindAmount}` : `${round(units)} ${unit} at ${dollars(rate)}`;
};

function materialRow(used: MaterialUsed, pieces: Pieces, types: MaterialType[]): PriceRow | undefined {
  const type = types.find(({ _id }) => _id === used.typeId);
  const sellPrice = type && itemFor(type, used)?.sellPrice;
  if (!type || !sellPrice) return undefined;
  const basis = type.basis === "each" ? "each" : "sqm";
  const units = UNITS_OF[basis](pieces);
  if (!units) return undefined;
  const name = choiceName(type, cleanChoice(type, used.options));
  return {
    label: `${name}, ${workingOf(units, basis, sellPrice)}`,
    amount: round(units * sellPrice) * pieces.quantity,
  };
}

function processRow({ name, price, prints }: ToMake["processes"][number], pieces: Pieces): PriceRow | undefined {
  const units = price && UNITS_OF[price.basis](pieces);
  if (!price || !units) return undefined;
  const { basis, rate, minimum } = price;
  const sides = prints && pieces.sided === "double" ? 2 : 1;
  const step = shortStep(name);
  if (basis === "run") return { label: `${step}, ${workingOf(1, basis, rate)}`, amount: rate, once: true };
  const amount = round(units * sides * rate) * pieces.quantity;
  if (minimum && amount < minimum) return { label: `${step}, at least`, amount: minimum, once: true };
  return { label: `${step}, ${workingOf(units * sides, basis, rate)}`, amount };
}

/**
 * What the pieces come to: their materials, and on top of them the steps. Nothing while no material has a price, unless
 * that of their parts stands for it.
 */
function priceRows(
  { materials, processes, ...pieces }: ToMake,
  types: MaterialType[],
  isInParts = false,
): PriceRow[] | undefined {
  const brought = materials.flatMap((used) => materialRow(used, pieces, types) ?? []);
  if (!brought.length && !isInParts) return undefined;
  return [...brought, ...processes.flatMap((process) => processRow(process, pieces) ?? [])];
}

/** The same for a line that may be made in parts: each part is one row. */
export function linePriceRows(line: ToMake, parts: (ToMake & { name: string })[], types: MaterialType[]): PriceRow[] {
  const ofParts = parts.flatMap(({ name, ...part }): PriceRow[] => {
    const rows = priceRows(part, types);
    return rows ? [{ label: name, amount: sumOf(rows), once: rows.some(({ once }) => once) }] : [];
  });
  return [...ofParts, ...(priceRows(line, types, ofParts.length > 0) ?? [])];
}

export const sumOf = (rows: PriceRow[]): number => round(rows.reduce((sum, { amount }) => sum + amount, 0));

/** What a price leaves on its line. */
export function pricedAt(total: number, source: PriceSource, line: Pick<LineItem, "attributes">) {
  const each = round(total / pieces(line));
  const area = areaOf(line.attributes ?? {});
  return {
    line_total: inPieces(total, pieces(line)),
    unit_price: each,
    price_source: source,
    rate: area && round(each / area),
    basis: area ? "sqm" : "each",
    price_note: undefined,
  } satisfies LineAttributes;
}
