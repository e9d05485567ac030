/*
 * Tells how a line is made and how its price is built up, without writing anything. The steps come
 * from the line itself, and the pieces from its parts or, where it has none, from the line. The
 * price is worked out again with the source that it was priced by, and its rows are shown only
 * when that gives the total that is kept. Roles without prices get everything but the price.
 */
import type { LineMade } from "../../../src/records/line-plans";
import { PRICE_SOURCES, type PriceSource, pieces } from "../../../src/records/lines";
import type { linesCalls } from "../../../src/server-calls/lines";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { materialWords } from "../routes/line-material";
import { type StepWithProcess, stepsOf } from "../routes/line-steps";
import { getLine, linesOf, type StoredLine } from "./job-lines";
import { type PriceRow, sumOf } from "./prices/made-price";
import { inPieces, round } from "./prices/money";
import { toPrice } from "./prices/price-lines";
import { priceOf } from "./prices/price-of";

/** How a line is made, and what that comes to. */
export const madeCalls = {
  "lines:made": ({ lineId }, visit) => {
    // Something that can't be seen gives null, where getLine might refuse.
    if (!visit.see(entities, lineId)) return null;
    const line = getLine(visit, lineId);
    const steps = stepsOf(lineId, visit);
    const parts = linesOf(lineId, visit);
    const made = (parts.length ? parts : [line]).map((piece) => pieceOf(piece, visit));
    const [first] = made;
    // eachIn names a material only when there are several pieces and all share it, so it needs to
    // be said just once.
    return {
      steps: steps.map((step) => ({ stepId: step.step._id, forParts: partsFor(step, parts) })),
      pieces: made,
      eachIn:
        made.length > 1 && made.every(({ material }) => material === first?.material) ? first?.material : undefined,
      price: visit.role.prices ? priceMade(line, visit) : undefined,
    };
  },
} satisfies Partial<Answers<typeof linesCalls>>;

export function pieceOf(piece: StoredLine, visit: Visit): LineMade["pieces"][number] {
  const { _id, name, attributes = {} } = piece;
  const { width_mm, height_mm } = attributes;
  return {
    name,
    size: width_mm && height_mm ? `${width_mm} × ${height_mm} mm` : undefined,
    material: materialWords(piece, visit),
    boughtIn: stepsOf(_id, visit).some(({ process }) => process.type === "bought_in") || undefined,
  };
}

/** A step that takes only certain materials is for the parts that are made of them. */
function partsFor({ process }: StepWithProcess, parts: StoredLine[]): string[] | undefined {
  const fitting = parts.filter(({ attributes }) => process.materials?.includes(attributes?.material_type_id ?? ""));
  // Names are given only when some parts fit and others don't. With three parts of which one fits,
  // that one is named; if none or all fit, there is nothing to tell apart.
  return fitting.length && fitting.length < parts.length ? fitting.map(({ name }) => name) : undefined;
}

/** With the cents that are lost or won so that each piece has a price of whole cents. */
function upTo(total: number, rows: PriceRow[]): PriceRow[] {
  // Rows that add up to 99.99 for a total of 100.00 get a row of 0.01, so that what is shown adds
  // up. Rounding the difference keeps floating-point noise from making a row.
  const rest = round(total - sumOf(rows));
  return rest ? [...rows, { label: "Rounding", amount: rest, once: true }] : rows;
}

function priceMade(line: StoredLine, visit: Visit): LineMade["price"] {
  const { line_total: total, price_source = "none", price_note, ai_price } = line.attributes ?? {};
  // A total of 0 is treated like no price.
  if (!total) return undefined;
  const quantity = pieces(line);
  const { found } = priceOf(toPrice(line, visit), visit, price_source);
  const from = `Priced ${PRICE_SOURCES[price_source as PriceSource] ?? "earlier"}`;
  // Both source and total must be the same as on the line. After a change in rates the rows would
  // explain another amount, so they are left out.
  const asNow = found?.source === price_source && found.total === total ? found.rows : undefined;
  const rows = asNow ? upTo(total, asNow) : [];
  // Rows per piece need amounts that divide evenly and none that is charged once, so a "Rounding"
  // row rules them out. With no rows at all the test passes and eachRows is an empty list.
  const isEachAlike = quantity > 1 && rows.every(({ amount, once }) => !once && inPieces(amount, quantity) === amount);
  // each is rounded, so it need not multiply back to the total: 100 for 3 gives 33.33 each, which
  // makes 99.99.
  return {
    from,
    rows: rows.map(({ label, amount }) => ({ label, amount })),
    eachRows: isEachAlike ? rows.map(({ label, amount }) => ({ label, amount: round(amount / quantity) })) : undefined,
    quantity,
    each: round(total / quantity),
    total,
    note: price_note,
    ai: price_source === "ai" && ai_price?.why ? { words: ai_price.why.replace(/\.$/, "") } : undefined,
  };
}
