/*
 * Finds the lines that are behind their product, tells what catching up would change on one, and
 * does it for a list of them. Preview and update both go through bringUpToDate, the preview inside
 * a trial, so the price foretold comes from the same steps as the real one. What a line takes over
 * is decided by changesFor, and differences that it yields nothing for are reported as kept.
 */
import { priceWasTyped } from "../../../src/records/line-prices";
import type { productsCalls } from "../../../src/server-calls/products";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { getLine, type StoredLine, setOnLine } from "../lines/job-lines";
import { dollars } from "../lines/prices/money";
import { priceLine } from "../lines/prices/price-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { followLine } from "../routes/line-material";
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
    // Each difference is tried by its own key: if that yields no attribute to set, the line keeps
    // what it has.
    const isTaken = ({ key }: { key: string }) => Object.keys(changesFor(line, product, [key], visit)).length > 0;
    // It is brought up to date and taken back, so that the price said is the one that it will have.
    const priced = visit.tryOut((records) => bringUpToDate(records, visit, entityId));
    // Both totals are compared as dollars gives them, so the price is listed when the amount shown
    // differs. A role that can't see prices gets no such row.
    const [now, after] = [totalOf(line), totalOf(priced)];
    const isRepriced = visit.role.prices && now !== after;
    return {
      changes: [
        ...differing.filter(isTaken).map(({ what, line = "none", product = "none" }) => ({ what, now: line, product })),
        ...(isRepriced ? [{ what: "Price", now, product: after }] : []),
      ],
      kept: differing.filter((difference) => !isTaken(difference)).map(({ what }) => what),
    };
  },

  "products:updateLines": ({ lineIds }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the lines");
    // All lines are looked up before the change begins, so one without a product refuses the whole
    // request. The change is entered on the parent of the first line; an empty list has none and
    // updates nothing.
    const [first] = lineIds.map((lineId) => madeFrom(lineId, visit));
    const summary = `Brought ${counted(lineIds.length, "line")} up to date with the product`;
    return visit.change({ entityId: first?.line.parentId, summary }, (records) => {
      for (const lineId of lineIds) bringUpToDate(records, visit, lineId);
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

/**
 * A line without a total counts as 0, so a first price shows up as a change.
 */
const totalOf = ({ attributes }: StoredLine) => dollars(Number(attributes?.line_total ?? 0));

/**
 * Works only through records, so that it serves a trial and a real change alike. The attributes
 * must be set before the line is priced, or the price would be that of the old ones.
 */
function bringUpToDate(records: Writer, visit: Visit, lineId: string): StoredLine {
  const { line, product } = madeFrom(lineId, records);
  // Every key of MEMBERS is asked for. The product is compared with itself as it was, using
  // earlierFlow where there is one.
  const changes = changesFor(line, product, Object.keys(MEMBERS), records);
  // The revision is set even if no other attribute changes, so the line still records which state
  // of the product it has caught up with.
  setOnLine(records, visit.now, lineId, { ...changes, product_revision: product.revision });
  followLine(records, visit, line);
  // A typed price stays as it is. Otherwise the line is fetched again, because the row read above
  // lacks the new attributes.
  if (!priceWasTyped(line.attributes)) priceLine(records, visit, getLine(records, lineId));
  return getLine(records, lineId);
}

/** What the line takes over of the named differences. */
const changesFor = (line: StoredLine, product: StoredProduct, keys: string[], reader: Pick<Visit, "list">) =>
  Object.assign(
    {},
    ...keys.map((key) =>
      changeOn(line, { ...product, flow: product.earlierFlow ?? product.flow }, product, MEMBERS[key] ?? [], reader),
    ),
  );
