import { priceNow, priceWasTyped } from "../../../../src/records/line-prices";
import { type PriceSource, pieces } from "../../../../src/records/lines";
import type { Visit, Writer } from "../../../engine/store";
import { entities } from "../../entities/tables";
import { asOfProduct } from "../../products/price";
import { stepsOf } from "../../routes/line-steps";
import { linesOf, type StoredLine, setOnLine } from "../job-lines";
import { pricedAt, type ToMake, toMake } from "./made-price";
import { round } from "./money";
import { priceOf, type ToPrice } from "./price-of";

type Reader = Pick<Visit, "list">;

const makeOf = (line: StoredLine, reader: Reader): ToMake =>
  toMake(line.attributes ?? {}, pieces(line), stepsOf(line._id, reader));

export function toPrice(line: StoredLine, reader: Reader): ToPrice {
  const { material } = line.attributes ?? {};
  const [job] = reader.list(entities, { _id: line.parentId });
  const parts = linesOf(line._id, reader).map((part) => ({
    ...makeOf(part, reader),
    name: part.name,
    productPart: part.attributes?.product_part,
  }));
  return {
    ...makeOf(line, reader),
    lineId: line._id,
    name: line.name,
    material,
    product: asOfProduct(line.attributes ?? {}),
    customerId: job?.kind === "project" ? job.parentId : undefined,
    parts,
  };
}

/** Prices a line or part as it is now, on request from one source alone; nothing when there is nothing to price it from. */
export function priceLine(records: Writer, { now }: Visit, line: StoredLine, only?: PriceSource): number | undefined {
  const { found } = priceOf(toPrice(line, records), records);
  if (!found || (only && found.source !== only)) return undefined;
  setOnLine(records, now, line._id, pricedAt(found.total, found.source, line));
  return found.total;
}

/** What all pieces of a line cost, at the price that one has. */
export const totalOf = (line: StoredLine): number | undefined =>
  line.attributes?.unit_price === undefined ? undefined : round(line.attributes.unit_price * pieces(line));

/** Prices a line again after what it is made of has changed: a part of it, or its steps. A typed price stays. */
export function priceFromMaking(records: Writer, visit: Visit, itemId = ""): void {
  const [item] = records.list(entities, { _id: itemId, kind: "item" }) as StoredLine[];
  if (!item) return;
  const { attributes = {} } = item;
  if (priceNow(attributes) === undefined || attributes.price_source === "material") priceLine(records, visit, item);
  priceFromMaking(records, visit, item.parentId);
}

/** Prices a line again from the parts that are left, wherever its price came from. A typed one stays. */
export function priceWithoutPart(records: Writer, visit: Visit, lineId = ""): void {
  const [line] = records.list(entities, { _id: lineId, kind: "item" }) as StoredLine[];
  if (line && !priceWasTyped(line.attributes)) priceLine(records, visit, line);
}
