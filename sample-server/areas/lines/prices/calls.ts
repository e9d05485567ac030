/*
 * Prices lines one at a time or for a whole job, prices them again after an edit, and estimates or
 * explains a price without writing. Work on a single line goes through pricing, which checks the
 * right to see prices and opens the change; repricing adds the link to the edit behind it. Prices
 * typed by hand are passed over by the automatic calls, while the calls for a rate or unit price
 * work from what was typed. AI is begun only where priceLine finds nothing.
 */
import type { LineEstimate } from "../../../../src/records/line-plans";
import { priceWasTyped } from "../../../../src/records/line-prices";
import { isCancelled, type LineAttributes, pieces } from "../../../../src/records/lines";
import type { EstimatedLine, linesCalls } from "../../../../src/server-calls/lines";
import type { Answers } from "../../../engine/answers";
import { filled } from "../../../engine/filled";
import type { Change } from "../../../engine/history";
import { Refusal } from "../../../engine/refusal";
import type { Visit, Writer } from "../../../engine/store";
import { beginAiPrice, canBeWorkedOut } from "../../ai-prices/work";
import { entities } from "../../entities/tables";
import { refuseUnlessPrices } from "../../orgs/roles";
import { history } from "../../timeline/tables";
import { getLine, linesOf, type StoredLine, setOnLine } from "../job-lines";
import { areaOf, pricedAt } from "./made-price";
import { dollars, round } from "./money";
import { priceFromMaking, priceLine, toPrice, totalOf } from "./price-lines";
import { priceOf } from "./price-of";

/** Working prices out. What was typed by hand stays. */
export const priceCalls = {
  "lines:autoPrice": ({ entityId }, visit) =>
    pricing(visit, entityId, (records, line) => {
      // A typed total is answered as it stands and nothing is written.
      const total = priceWasTyped(line.attributes) ? line.attributes?.line_total : priceLine(records, visit, line);
      if (total !== undefined) return { total };
      // A 1 or 0 rather than true or false, in the same form as the count for a whole job.
      return { aiWorking: beginAiPrice(records, visit, line) ? 1 : 0 };
    }),

  "lines:autoPriceAll": ({ jobId }, visit) => {
    refuseUnlessPrices(visit);
    return visit.change({ entityId: jobId, summary: "Priced the lines", kind: "money" }, (records) => {
      const lines = linesOf(jobId, records).filter((line) => !isCancelled(line));
      // Inside this callback the name hides the imported toPrice function.
      const toPrice = lines.filter(({ attributes }) => !priceWasTyped(attributes));
      // The filter does the pricing as it goes, so it must run just once over the lines.
      const without = toPrice.filter((line) => priceLine(records, visit, line) === undefined);
      const aiWorking = without.filter((line) => beginAiPrice(records, visit, line)).length;
      // Of 10 lines with 2 typed, 8 are to be priced. If 3 of those find no price and AI begins on
      // 2, then 5 are priced, 2 kept, 1 unpriced and 2 with AI, which again makes 10.
      return {
        priced: toPrice.length - without.length,
        lines: lines.length,
        kept: lines.length - toPrice.length,
        unpriced: without.length - aiWorking,
        aiWorking,
      };
    });
  },

  "lines:reprice": ({ entityId }, visit) =>
    repricing(visit, entityId, (records, line) => {
      const { price_source, rate } = line.attributes ?? {};
      // A typed rate still holds when the size changes, so the price follows the new area. Other
      // typed prices stay, and the answer then has no total.
      if (price_source === "typed_rate" && rate) return { total: priceByRate(records, visit, line, rate) };
      return { total: priceWasTyped(line.attributes) ? undefined : priceLine(records, visit, line) };
    }),

  "lines:repriceFromRate": ({ entityId }, visit) =>
    repricing(visit, entityId, (records, line) => {
      const { rate } = line.attributes ?? {};
      // Neither a missing rate nor one of 0 can price a line.
      if (!rate) throw new Refusal(422, "Type the rate first.");
      priceByRate(records, visit, line, rate);
    }),

  "lines:repriceFromUnit": ({ entityId, typed }, visit) =>
    repricing(visit, entityId, (records, line) => {
      const { unit_price, price_source } = line.attributes ?? {};
      // A product may cost less each when there are many.
      if (!typed && price_source === "product" && priceLine(records, visit, line, "product") !== undefined) return;
      // setOnLine removes what is undefined, so a unit price typed by hand drops the rate, basis
      // and note of the earlier price. When the unit price is emptied, the source goes as well.
      const byHand: LineAttributes = {
        price_source: unit_price === undefined ? undefined : "typed",
        rate: undefined,
        basis: undefined,
        price_note: undefined,
      };
      // Without typed the spread adds nothing and the source stays; with it, byHand comes last and
      // overrules the source before it.
      setOnLine(records, visit.now, entityId, { line_total: totalOf(line), price_source, ...(typed && byHand) });
    }),

  "lines:repricePart": ({ entityId }, visit) =>
    repricing(visit, entityId, (records, part) => {
      priceFromMaking(records, visit, part._id);
    }),

  "lines:estimate": ({ jobId = "", customerId, lines }, visit) => {
    // One blank answer for each line keeps the answers in step with the lines asked about.
    if (!visit.role.prices) return lines.map(() => ({ source: "none", ai: false }));
    // A customer that is named comes before the one of the job.
    const customer = customerId ?? visit.see(entities, jobId)?.parentId;
    return lines.map((line) => estimate(line, customer, visit));
  },

  "lines:priceWorking": ({ lineId }, visit) => {
    refuseUnlessPrices(visit);
    const line = getLine(visit, lineId);
    const { line_total: total, price_source = "none" } = line.attributes ?? {};
    // Comes before working the price out again, since an AI price has its explanation on the line.
    if (price_source === "ai") return { total, note: "AI prices worked it out: see AI price on the line." };
    if (priceWasTyped(line.attributes))
      return {
        total,
        byHand: `${dollars(total ?? 0)}, typed ${price_source === "typed_rate" ? "as a rate per m²" : "by hand"}.`,
      };
    const { found, working } = priceOf(toPrice(line, visit), visit, price_source);
    // Two missing totals count as the same, so a line that had no price and still has none isn't
    // called changed.
    const isSame = found?.total === total;
    return {
      working,
      total,
      changed: isSame
        ? undefined
        : `Worked out again today it ${found ? `comes to ${dollars(found.total)}` : "has no price"}.`,
    };
  },
} satisfies Partial<Answers<typeof linesCalls>>;

/** What a line that isn't kept yet would cost. */
function estimate(line: EstimatedLine, customerId: string | undefined, visit: Visit): LineEstimate {
  const { name, quantity = 1, width_mm, height_mm, sided, material, materialTypeId: typeId, ...item } = filled(line);
  const materials = typeId ? [{ typeId, itemId: item.supplierItemId, options: item.materialOptions }] : [];
  const size = { width_mm, height_mm };
  // A line that isn't kept has no steps yet, so there are no processes to count.
  const wanted = { ...size, name, material, quantity, sided, materials, processes: [], customerId };
  // No source is passed here, unlike for a kept line, whose price_source is given.
  const { found, working } = priceOf(wanted, visit);
  const priced = found && pricedAt(found.total, found.source, { attributes: { ...size, quantity } });
  return {
    total: found?.total,
    unitPrice: working.unitPrice,
    source: found?.source ?? "none",
    ai: !found && canBeWorkedOut({ ...size, material, material_type_id: typeId }, visit),
    working,
    basis: priced?.basis,
    rate: priced?.rate,
    how: found && `${working.label}.`,
  };
}

/**
 * The result of the work becomes the answer of the call.
 */
type Pricing<T> = (records: Writer, line: StoredLine) => T;

/** Changes the price of one line or part. */
function pricing<T>(visit: Visit, lineId: string, work: Pricing<T>, partOf?: Change): T {
  refuseUnlessPrices(visit);
  // Refuses before a change is opened if the line is gone. The work then gets the line as read
  // through the change's own records.
  const { name } = getLine(visit, lineId);
  return visit.change({ entityId: lineId, summary: `Priced ${name}`, kind: "money", partOf }, (records) =>
    work(records, getLine(records, lineId)),
  );
}

/** The same behind a change of the line, which the new price is part of. */
function repricing<T>(visit: Visit, lineId: string, work: Pricing<T>): T {
  const latest = visit.list(history, { entityId: lineId }).at(-1);
  // The new price joins the last entry only if that is an edit by the same person. Otherwise it is
  // an entry of its own, so the call belongs straight after the edit.
  const isOwnEdit = latest?.kind === "edited" && latest.by.id === visit.staff._id;
  return pricing(visit, lineId, work, isOwnEdit ? latest : undefined);
}

function priceByRate(records: Writer, { now }: Visit, line: StoredLine, rate: number): number | undefined {
  const area = areaOf(line.attributes ?? {});
  // Without an area nothing is written and the earlier price stays.
  if (!area) return undefined;
  // The price of one piece is rounded before it is multiplied: a rate of 10 on 0.3333 m² is 3.33,
  // and three pieces come to 9.99 rather than 10.00.
  const unit_price = round(rate * area);
  const line_total = round(unit_price * pieces(line));
  // Written together, so that the rate, basis and source belong to the same price.
  setOnLine(records, now, line._id, { unit_price, line_total, rate, basis: "sqm", price_source: "typed_rate" });
  return line_total;
}
