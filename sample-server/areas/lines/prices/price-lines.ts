import { type LineAttributes, pieces } from "../../../../src/records/lines";
import type { Visit, Writer } from "../../../engine/store";
import { entities } from "../../entities/tables";
import { stepsOf } from "../../routes/line-steps";
import { linesOf, type StoredLine, setOnLine } from "../job-lines";
import { areaOf, type MaterialUsed, type ToMake } from "./made-price";
import { round } from "./money";
import { type FoundPrice, priceOf, type ToPrice } from "./price-of";

type Reader = Pick<Visit, "list">;

/** How a line or part is made: its own material, and what its steps bring in besides. */
function toMake(line: StoredLine, reader: Reader): ToMake {
  const { width_mm, height_mm, sided, material_type_id, material_options, supplier_item_id } = line.attributes ?? {};
  const steps = stepsOf(line._id, reader).filter(({ step }) => !step.archived);
  const own: MaterialUsed[] = material_type_id
    ? [{ typeId: material_type_id, options: material_options, itemId: supplier_item_id }]
    : [];
  const brought = steps.flatMap(({ step }) =>
    step.materials.map(({ material_type_id: typeId, options }) => ({ typeId, options })),
  );
  return {
    quantity: pieces(line),
    width_mm,
    height_mm,
    sided,
    materials: [...own, ...brought.filter(({ typeId }) => typeId !== material_type_id)],
    processes: steps.map(({ process }) => process),
  };
}

export function toPrice(line: StoredLine, reader: Reader): ToPrice {
  const { material, product_id } = line.attributes ?? {};
  const [job] = reader.list(entities, { _id: line.parentId });
  const parts = linesOf(line._id, reader).map((part) => ({ ...toMake(part, reader), name: part.name }));
  return {
    ...toMake(line, reader),
    name: line.name,
    material,
    productId: product_id,
    customerId: job?.kind === "project" ? job.parentId : undefined,
    parts,
  };
}

/** What a price leaves on its line. */
export function pricedAt(total: number, source: FoundPrice["source"], line: Pick<StoredLine, "attributes">) {
  const each = round(total / pieces(line));
  const area = areaOf(line.attributes ?? {});
  return {
    line_total: round(total),
    unit_price: each,
    price_source: source,
    rate: area && round(each / area),
    basis: area ? "sqm" : "each",
    price_note: undefined,
  } satisfies LineAttributes;
}

/** Prices a line or part as it is now; nothing when there is nothing to price it from. */
export function priceLine(records: Writer, { now }: Visit, line: StoredLine): number | undefined {
  const { found } = priceOf(toPrice(line, records), records);
  if (!found) return undefined;
  setOnLine(records, now, line._id, pricedAt(found.total, found.source, line));
  return found.total;
}

/** Prices a line again after what it is made of has changed: a part of it, or its steps. A typed price stays. */
export function priceFromMaking(records: Writer, visit: Visit, itemId = ""): void {
  const [item] = records.list(entities, { _id: itemId, kind: "item" }) as StoredLine[];
  if (!item) return;
  const { line_total, price_source } = item.attributes ?? {};
  if (!line_total || price_source === "material") priceLine(records, visit, item);
  priceFromMaking(records, visit, item.parentId);
}
