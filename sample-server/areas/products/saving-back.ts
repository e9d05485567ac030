/*
 * Takes what somebody changed on a line back to the product it was made from. The job-wide call
 * finds lines with a difference that counts, the preview tells what one line would change and how
 * its fellow lines stand, and the save writes the chosen keys. Each call looks the line and
 * product up afresh, so nothing is held between preview and save. A line that is behind its
 * product is left out of the list, flagged in the preview and refused by the save.
 */
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { getLine } from "../lines/job-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { differencesOf, isBehind, linesWithProduct, othersFrom, productOf } from "./differences";
import { saveLine } from "./save-line";
import { products } from "./tables";

/** Making what was changed on a line its product's own. */
export const savingBackCalls = {
  "products:linesDiffering": ({ jobId }, visit) => ({
    lines: linesWithProduct(jobId, visit)
      .filter(
        ({ line, product }) =>
          !isBehind(line, product) && differencesOf(line, product, visit).some(({ counts }) => counts),
      )
      .map(({ line, product }) => ({ lineId: line._id, productName: product.name })),
  }),

  "products:saveToProductPreview": ({ lineId }, visit) => {
    const line = getLine(visit, lineId);
    const product = productOf(line, visit);
    if (!product) return null;
    const others = othersFrom(product, lineId, visit);
    return {
      lineId,
      lineName: line.name,
      productName: product.name,
      behind: isBehind(line, product),
      maySave: visit.role.runJobs === true,
      differences: differencesOf(line, product, visit),
      open: others
        .filter(({ isOpen }) => isOpen)
        .map(({ line: { name }, job }) => ({ name, sameJob: job._id === line.parentId, jobName: job.name })),
      settled: others.filter(({ isOpen }) => !isOpen).length,
    };
  },

  "products:saveLineToProduct": ({ lineId, keys, others }, visit) => {
    refuseUnlessRunsJobs(visit, "to change products");
    const line = getLine(visit, lineId);
    const product = productOf(line, visit);
    // The product may have moved on since the preview, so this is asked again before anything is
    // written.
    if (!product || isBehind(line, product)) throw new Refusal(422, "Update the line from its product first.");
    // Line and product are fetched again through records, so saveLine works on the rows of this
    // change.
    return visit.change({ entityId: lineId, summary: `Saved ${line.name} to ${product.name}` }, (records) =>
      saveLine(records, visit, getLine(records, lineId), records.get(products, product._id), keys, others === "update"),
    );
  },
} satisfies Partial<Answers<typeof productsCalls>>;
