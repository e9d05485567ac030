import { pieces } from "../../../src/records/lines";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { getLine, linesOf, type StoredLine, setOnLine } from "../lines/job-lines";
import { pricedAt } from "../lines/prices/made-price";
import { refuseUnlessPrices, refuseUnlessRunsJobs } from "../orgs/roles";
import { differencesOf, isBehind, productOf } from "./differences";
import { products } from "./tables";

export const productsAnswers: Answers<typeof productsCalls> = {
  "products:list": ({ text, folder, limit }, { list }) => {
    const found = list(products)
      .filter((product) => !text || matches(text, product.name, product.description))
      .filter((product) => folder === undefined || (product.folder ?? null) === folder)
      .sort((one, other) => one.name.localeCompare(other.name, "en-AU"));
    return { rows: found.slice(0, limit), nextCursor: found.length > limit ? String(limit) : undefined };
  },

  "products:addPart": ({ itemId, name }, visit) => {
    refuseUnlessRunsJobs(visit, "to add parts");
    const partName = name?.trim();
    if (!partName) throw new Refusal(422, "Say what the part is.");
    const line = getLine(visit, itemId);
    visit.change({ entityId: itemId, summary: `Added ${partName} to ${line.name}`, kind: "added" }, (records) =>
      records.add(entities, {
        _id: records.newId("line"),
        kind: "item",
        name: partName,
        parentId: itemId,
        attributes: { item_type: "part", quantity: line.attributes?.quantity },
        changedAt: visit.now,
      }),
    );
  },

  "products:linesBehind": ({ jobId }, visit) => ({
    lines: linesWithProduct(jobId, visit)
      .filter(({ line, product }) => isBehind(line, product))
      .map(({ line }) => ({ lineId: line._id })),
  }),

  "products:linesDiffering": ({ jobId }, visit) => ({
    lines: linesWithProduct(jobId, visit)
      .filter(
        ({ line, product }) => !isBehind(line, product) && differencesOf(line, product).some(({ counts }) => counts),
      )
      .map(({ line, product }) => ({ lineId: line._id, productName: product.name })),
  }),

  "products:saveToProductPreview": ({ lineId }, visit) => {
    const line = getLine(visit, lineId);
    const product = productOf(line, visit);
    if (!product) return null;
    const others = visit
      .list(entities, { kind: "project" })
      .filter(({ status, stage }) => status !== "archived" && stage !== "lost")
      .flatMap((job) =>
        linesOf(job._id, visit)
          .filter(({ _id, attributes }) => _id !== lineId && attributes?.product_id === product._id)
          .map(({ name }) => ({ name, job })),
      );
    const isOpen = ({ job }: (typeof others)[number]) => BEING_QUOTED.includes(job.stage ?? "");
    return {
      lineId,
      lineName: line.name,
      productName: product.name,
      behind: isBehind(line, product),
      maySave: visit.role.runJobs === true,
      differences: differencesOf(line, product),
      open: others
        .filter(isOpen)
        .map(({ name, job }) => ({ name, sameJob: job._id === line.parentId, jobName: job.name })),
      settled: others.filter((other) => !isOpen(other)).length,
    };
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
      productPrice: product.price ?? null,
      others: pricedFrom(product._id, line, visit).length,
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
      for (const other of [line, ...pricedFrom(product._id, line, visit)])
        setOnLine(records, visit.now, other._id, pricedAt(price * pieces(other), "product", other));
    });
  },
};

/** The stages in which a job's lines can still change. */
const BEING_QUOTED = ["enquiry", "quoting"];

const linesWithProduct = (jobId: string, visit: Visit) =>
  linesOf(jobId, visit).flatMap((line) => {
    const product = productOf(line, visit);
    return product ? [{ line, product }] : [];
  });

/** The other lines of a job that take their price from a product. */
const pricedFrom = (productId: string, { _id, parentId = "" }: StoredLine, visit: Visit): StoredLine[] =>
  linesOf(parentId, visit).filter(
    ({ _id: id, attributes }) =>
      id !== _id && attributes?.product_id === productId && attributes.price_source === "product",
  );
