import { pieces } from "../../../src/records/lines";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { getLine, linesOf, type StoredLine, setOnLine } from "../lines/job-lines";
import { pricedAt } from "../lines/prices/made-price";
import { refuseUnlessPrices, refuseUnlessRunsJobs } from "../orgs/roles";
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
    if (!product || isBehind(line, product)) throw new Refusal(422, "Update the line from its product first.");
    return visit.change({ entityId: lineId, summary: `Saved ${line.name} to ${product.name}` }, (records) =>
      saveLine(records, visit, getLine(records, lineId), records.get(products, product._id), keys, others === "update"),
    );
  },

  "products:linePriceSave": ({ lineId }, visit) => {
    refuseUnlessPrices(visit);
    const line = getLine(visit, lineId);
    const product = productOf(line, visit);
    const { unit_price: newPrice, price_source } = line.attributes ?? {};
    if (!product || !newPrice || price_source !== "typed" || newPrice === product.price) return null;
    return {
      newPrice,
      productName: product.name,
      productPrice: product.price ?? undefined,
      others: pricedFrom(product._id, line, visit).map(({ _id: id, name }) => ({ id, name })),
    };
  },

  "products:savePriceFromLine": ({ lineId }, visit) => {
    refuseUnlessPrices(visit);
    refuseUnlessRunsJobs(visit, "to change products");
    const line = getLine(visit, lineId);
    const product = productOf(line, visit);
    const price = line.attributes?.unit_price;
    if (!product || !price) throw new Refusal(422, "The line has no product, or no price.");
    visit.change({ entityId: lineId, summary: `Changed the price of ${product.name}`, kind: "money" }, (records) => {
      records.patch(products, product._id, { price });
      for (const other of [getLine(records, lineId), ...pricedFrom(product._id, line, records)])
        setOnLine(records, visit.now, other._id, pricedAt(price * pieces(other), "product", other));
    });
  },
} satisfies Partial<Answers<typeof productsCalls>>;

/** The other lines of a job that take their price from a product. */
const pricedFrom = (productId: string, { _id, parentId = "" }: StoredLine, reader: Pick<Visit, "list">): StoredLine[] =>
  linesOf(parentId, reader).filter(
    ({ _id: id, attributes }) =>
      id !== _id && attributes?.product_id === productId && attributes.price_source === "product",
  );
