import { format } from "date-fns/format";
import type { AiPastLine, AiPrice } from "../../../src/records/ai-price";
import { priceNow } from "../../../src/records/line-prices";
import { type LineAttributes, pieces } from "../../../src/records/lines";
import { joined } from "../../../src/words/joined";
import type { Author, Store, Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { linesOf, type StoredLine, setOnLine } from "../lines/job-lines";
import { areaOf, pricedAt } from "../lines/prices/made-price";
import { dollars, round } from "../lines/prices/money";
import { AGREED_STAGES } from "../lines/prices/past-lines";
import { ASSISTANT_ID } from "../orgs/staff";
import { afterRules, type LineForRules } from "./after-rules";
import { type PriceSetting, priceSetting } from "./rule-tables";
import { pricesAtWork } from "./tables";

/** How long the assistant thinks about a price. */
const THINKS_FOR = 8000;

/** It works by itself, so the history names it in place of somebody. */
const ASSISTANT: Author = { _id: ASSISTANT_ID, name: "AI prices" };

type Reader = Pick<Visit, "list">;

/** Whether the business has that model, or that mode. */
export const isChosen = (choice: Partial<PriceSetting>, { list }: Reader): boolean =>
  list(priceSetting, choice).length > 0;

/** Whether AI prices work a line out. One that says neither a size nor a material can't be compared with anything. */
export const canBeWorkedOut = (attributes: LineAttributes = {}, reader: Reader): boolean =>
  !isChosen({ model: "off" }, reader) &&
  Boolean(areaOf(attributes) || attributes.material || attributes.material_type_id);

/** Has a price worked out; tells whether there is anything to work with. */
export function beginAiPrice(
  { add, get, list, patch }: Writer,
  { now }: Pick<Visit, "now">,
  line: StoredLine,
): boolean {
  if (!canBeWorkedOut(line.attributes, { list })) return false;
  setOnLine({ get, patch }, now, line._id, { ai_price: { state: "working" } });
  const doneAt = now + THINKS_FOR;
  if (list(pricesAtWork, { _id: line._id }).length) patch(pricesAtWork, line._id, { doneAt });
  else add(pricesAtWork, { _id: line._id, doneAt });
  return true;
}

/** Nothing more comes of the prices that are being worked out. */
export function stopAiPrices(records: Writer, { now }: Pick<Visit, "now">): void {
  for (const { _id } of records.list(pricesAtWork)) {
    records.remove(pricesAtWork, _id);
    if (records.list(entities, { _id }).length) setOnLine(records, now, _id, { ai_price: undefined });
  }
}

/**
 * Finishes the prices whose time has come. It is called with each request and needs no timer: the app hears of a price
 * when it next asks whether anything has changed.
 */
export function finishAiPrices(store: Store): void {
  const now = Date.now();
  for (const { _id, doneAt } of store.list(pricesAtWork)) {
    const line = store.find(entities, _id) as StoredLine | undefined;
    // One that was taken off gets its price once it is back.
    if (doneAt > now || !line) continue;
    const about = { entityId: _id, summary: `Worked out a price for ${line.name}`, kind: "money" } as const;
    store.change(ASSISTANT, about, (records) => {
      records.remove(pricesAtWork, _id);
      setOnLine(records, now, _id, workedOut(line, records));
    });
  }
}

/** What the business charges for things like it: for a square metre, or for one without a size. */
const [PER_SQM, EACH] = [180, 60];

/** What a line is worth to it, after the business's rules, and why. */
export function usualPrice(
  line: LineForRules,
  customerId: string | undefined,
  reader: Reader,
): { total: number; why: string } {
  const { quantity = 1 } = line;
  const area = areaOf(line);
  const customer = reader.list(entities, { _id: customerId })[0]?.name;
  const { total, rules } = afterRules((area ? area * PER_SQM : EACH) * quantity, line, customer, reader);
  const why = area
    ? `${Number(area.toPrecision(3))} m²${quantity > 1 ? " each" : ""} at ${dollars(PER_SQM)}, as for signs like it.`
    : "It has no size, so this is what small signs came to.";
  return { total, why: joined([why, rules.length && `After your rules: ${rules.join(", ")}.`], " ") };
}

/** It goes on a line without a price by itself where the business wants that, unless it is only a guess. */
function workedOut(line: StoredLine, records: Reader): LineAttributes {
  const { attributes = {} } = line;
  const area = areaOf(attributes);
  const [job] = records.list(entities, { _id: line.parentId });
  const described = { ...attributes, name: line.name, quantity: pieces(line) };
  const { total, why } = usualPrice(described, job?.parentId, records);
  const price: AiPrice = area
    ? { state: "done", total, confidence: "medium", why }
    : { state: "done", total, confidence: "low", why, low: round(total / 2), high: total * 2 };
  const applied = area !== undefined && priceNow(attributes) === undefined && isChosen({ mode: "fill" }, records);
  return {
    ai_price: { ...price, from: pastLinesOf(attributes.material, records), applied },
    ...(applied && pricedAt(total, "ai", line)),
  };
}

const MOST_PAST_LINES = 3;

/** Lines of the same material that customers have agreed to. */
function pastLinesOf(material: string | undefined, { list }: Reader): AiPastLine[] {
  const jobs = list(entities, { kind: "project" }).filter(({ stage = "" }) => AGREED_STAGES.includes(stage));
  return jobs
    .flatMap((job) =>
      linesOf(job._id, { list })
        .filter(({ attributes }) => material && attributes?.material === material && attributes.line_total)
        .map((line) => ({
          id: line._id,
          job: job.name,
          words: line.name,
          customer: list(entities, { _id: job.parentId })[0]?.name,
          on: format(job.changedAt, "d MMM yyyy"),
          total: line.attributes?.line_total,
          qty: pieces(line),
          jobId: job._id,
        })),
    )
    .slice(0, MOST_PAST_LINES);
}
