import { priceWasTyped } from "../../../src/records/line-prices";
import type { productsCalls } from "../../../src/server-calls/products";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { getLine, type StoredLine, setOnLine } from "../lines/job-lines";
import { priceLine } from "../lines/prices/price-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { compare, isBehind, linesWithProduct, productOf } from "./differences";
import type { StoredProduct } from "./rows";
import { changeOn, MEMBERS } from "./save-line";

type Reader = Pick<Visit, "get" | "list">;

/** Lines whose product has changed since they were made from it. */
export const upToDateCalls = {
  "products:linesBehind": ({ jobId }, visit) => ({
    lines: linesBehind(jobId, visit).map(({ _id: lineId }) => ({ lineId })),
  }),

  "products:lineChanges": ({ entityId }, visit) => {
    const { line, product } = madeFrom(entityId, visit);
    const differing = compare(line, product, visit).filter(({ counts }) => counts);
    const isTaken = ({ key }: { key: string }) => Object.keys(changesFor(line, product, [key], visit)).length > 0;
    return {
      changes: differing
        .filter(isTaken)
        .map(({ what, line = "none", product = "none" }) => ({ what, now: line, product })),
      kept: differing.filter((difference) => !isTaken(difference)).map(({ what }) => what),
    };
  },

  "products:updateLines": ({ lineIds }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the lines");
    const [first] = lineIds.map((lineId) => madeFrom(lineId, visit));
    const summary = `Brought ${counted(lineIds.length, "line")} up to date with the product`;
    return visit.change({ entityId: first?.line.parentId, summary }, (records) => {
      for (const { line, product } of lineIds.map((lineId) => madeFrom(lineId, records))) {
        const changes = changesFor(line, product, Object.keys(MEMBERS), records);
        setOnLine(records, visit.now, line._id, { ...changes, product_revision: product.revision });
        if (!priceWasTyped(line.attributes)) priceLine(records, visit, getLine(records, line._id));
      }
      return { updated: lineIds.length };
    });
  },
} satisfies Partial<Answers<typeof productsCalls>>;

export const linesBehind = (jobId: string, visit: Visit): StoredLine[] =>
  linesWithProduct(jobId, visit)
    .filter(({ line, product }) => isBehind(line, product))
    .map(({ line }) => line);

function madeFrom(lineId: string, reader: Reader) {
  const line = getLine(reader, lineId);
  const product = productOf(line, reader);
  if (!product) throw new Refusal(422, `${line.name} is no product any more.`);
  return { line, product };
}

/** What the line takes over of the named differences. */
const changesFor = (line: StoredLine, product: StoredProduct, keys: string[], reader: Pick<Visit, "list">) =>
  Object.assign(
    {},
    ...keys.map((key) =>
      changeOn(line, { ...product, flow: product.earlierFlow ?? product.flow }, product, MEMBERS[key] ?? [], reader),
    ),
  );
