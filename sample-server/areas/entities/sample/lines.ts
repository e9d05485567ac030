/*
 * Turns the short notation of the sample jobs, a kind and a quantity, into stored lines and parts
 * with ids, places and prices. lineSeeds first settles what there is and under which id; linesOf
 * then adds prices and the job's exceptions. Prices come from the rate card, a product or the
 * materials, in that order, and the ordinary ones are kept for reuse.
 */
import { type LineAttributes, pieces } from "../../../../src/records/lines";
import type { Business } from "../../../engine/business";
import { linePriceRows, pricedAt, sumOf, toMake } from "../../lines/prices/made-price";
import { sampleMaterials } from "../../material-types/sample";
import { sampleProcess } from "../../processes/sample";
import { asOfProduct, priceOfProduct } from "../../products/price";
import { sampleProduct } from "../../products/sample/products";
import { PICKED_UP } from "../../routes/points";
import type { StoredEntity } from "../rows";
import { EARLIER_JOBS } from "./earlier-jobs";
import { SAMPLE_JOBS } from "./jobs";
import { type LineKind, type LineKindKey, lineKind, type SamplePart, type SampleStep, usedIn } from "./line-kinds";
import { manyJobs } from "./many-jobs";
import type { SampleJob } from "./sample-job";

/**
 * The made-up bulk of jobs joins only in the large business; the others are there in both sizes.
 */
export const sampleJobs = ({ size }: Business): SampleJob[] => [
  ...SAMPLE_JOBS,
  ...EARLIER_JOBS,
  ...(size === "large" ? manyJobs() : []),
];

/** Whether all its lines are made and out of the house. */
export const isOver = ({ stage }: SampleJob): boolean => ["to_invoice", "invoiced", "paid"].includes(stage);

/** The steps of a kind of line, for one that is made of something else. */
const stepsOn = ({ steps, attributes }: LineKind, odd: LineAttributes = {}): SampleStep[] | undefined =>
  steps?.map(([process, of]) => [process, of && of.material === attributes.material ? { ...of, ...odd } : of]);

/** What a sample job's lines are made from, under their ids. */
export const lineSeeds = ({ id, lines, times = 1, oddLines }: SampleJob) =>
  Array.from({ length: times }, () => Object.entries(lines)).flatMap((all, time) =>
    all.map(([key, quantity], n) => {
      // Runs on through the repeats: with two kinds of line and three rounds, the second kind in
      // the last round has 2 * 2 + 1 = 5.
      const index = time * all.length + n;
      // The first line of job-1042 becomes line-1042-1, and the first part of that line-1042-1-1.
      const lineId = `${id.replace("job", "line")}-${index + 1}`;
      const { parts = [], ...kind } = lineKind(key as LineKindKey);
      // Steps that use the kind's main material take on the odd attributes of the line, while
      // other steps, such as laminating, keep theirs.
      return {
        _id: lineId,
        key: key as LineKindKey,
        quantity,
        index,
        kind: { ...kind, steps: stepsOn(kind, oddLines?.[key as LineKindKey]?.attributes) },
        name: times > 1 ? `${kind.name} ${time + 1}` : kind.name,
        parts: parts.map((part, n) => ({ ...part, _id: `${lineId}-${n + 1}` })),
      };
    }),
  );

/**
 * Worked out once, as the module loads, and shared by all prices.
 */
const MATERIALS = sampleMaterials();

/** What is made costs what goes into it; anything else stands on the rate card, or has no price yet. */
function pricesOf({ price, attributes, steps }: LineKind, quantity: number, parts: SamplePart[]): LineAttributes {
  // Two lots of van lettering at 780 come to 1560. The materials aren't looked at in this case.
  if (price) return pricedAt(price * quantity, "rate_card", { attributes: { quantity } });
  const make = (made: LineAttributes, count: number, how: SampleStep[] = []) =>
    toMake(
      made,
      count,
      how.map((step) => ({ step: { materials: usedIn(step) }, process: sampleProcess(step[0]) })),
    );
  // Parts are counted for the whole line and go into the same sum, so the price of a line takes in
  // what its parts are made of.
  const ofParts = parts.map((part) => ({
    ...make(part.attributes, quantity * pieces(part), part.steps),
    name: part.name,
  }));
  // If the product isn't found or gives no price, the line falls through to the cost of its
  // materials.
  const product = attributes.price_source === "product" && sampleProduct(attributes.product_id);
  const fromProduct = product && priceOfProduct(product, asOfProduct(attributes), quantity);
  if (fromProduct) return pricedAt(fromProduct.total, "product", { attributes: { ...attributes, quantity } });
  // A total of 0 gives no price attributes at all, so the line shows as unpriced and not as free.
  const total = sumOf(linePriceRows(make(attributes, quantity, steps), ofParts, MATERIALS));
  return total ? pricedAt(total, "material", { attributes: { ...attributes, quantity } }) : {};
}

/**
 * Keyed by quantity and kind alone, so only lines without odd attributes may use it. The kept
 * objects are shared, and linesOf copies their values by spreading.
 */
const usual = new Map<string, LineAttributes>();

/** What so many of a kind cost as a rule. The large business has thousands of the same, so it is worked out once. */
function usualPrices(key: LineKindKey, quantity: number): LineAttributes {
  const id = `${quantity} ${key}`;
  const kind = lineKind(key);
  const prices = usual.get(id) ?? pricesOf(kind, quantity, kind.parts ?? []);
  usual.set(id, prices);
  return prices;
}

/** A sample job's lines and their parts. */
export function linesOf({ at }: Business, job: SampleJob): StoredEntity[] {
  const shared = { kind: "item", changedAt: at(-1, "15:00") } as const;
  return lineSeeds(job).flatMap(({ _id, key, name, quantity, index, kind, parts }): StoredEntity[] => {
    // Stage, status and notes belong on the record itself, so they are parted from the attributes
    // here.
    const { attributes: oddAttributes, ...odd } = job.oddLines?.[key] ?? {};
    const attributes = { ...kind.attributes, ...oddAttributes };
    // The index starts at 0, but the code and the order start at 1: the first line is "01", the
    // tenth "10".
    const ownPlace = { item_code: String(index + 1).padStart(2, "0"), quantity, line_order: index + 1 };
    // The kind from the seed already has its steps changed to the odd material, so the price
    // follows what this line is really made of.
    const prices = oddAttributes ? pricesOf({ ...kind, attributes }, quantity, parts) : usualPrices(key, quantity);
    // On a finished job, whatever wasn't installed counts as picked up. That includes kinds
    // without steps.
    const isCollected = isOver(job) && !kind.steps?.some(([process]) => process === "install");
    // The order of the spreads decides. On a line, its attributes win over the prices, and an odd
    // stage wins over PICKED_UP. On a part, the quantity comes last, so the total for the line
    // replaces the count for one.
    return [
      {
        ...shared,
        _id,
        name,
        parentId: job.id,
        attributes: { ...ownPlace, ...prices, ...attributes },
        ...(isCollected && { stage: PICKED_UP }),
        ...odd,
      },
      ...parts.map((part) => ({
        ...shared,
        _id: part._id,
        name: part.name,
        parentId: _id,
        attributes: {
          ...part.attributes,
          ...pricesOf({ ...part, price: undefined }, quantity * pieces(part), []),
          item_type: "part",
          quantity: quantity * pieces(part),
        },
      })),
    ];
  });
}
