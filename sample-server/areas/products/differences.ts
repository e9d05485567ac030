import type { ProductDifference } from "../../../src/records/line-products";
import { type LineAttributes, SIDED_WORDS, type Sided } from "../../../src/records/lines";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { linesOf, type StoredLine } from "../lines/job-lines";
import { chosenOn, makesOf } from "./makes";
import type { StoredProduct } from "./rows";
import { products } from "./tables";

export const productOf = ({ attributes }: StoredLine, { list }: Pick<Visit, "list">): StoredProduct | undefined =>
  list(products, { _id: attributes?.product_id })[0];

/** The product has changed since the line was made from it. */
export const isBehind = ({ attributes }: StoredLine, { revision }: StoredProduct): boolean =>
  Number(attributes?.product_revision ?? revision) < revision;

export const sizeWords = ({ width_mm, height_mm }: LineAttributes) => `${width_mm ?? "?"} × ${height_mm ?? "?"} mm`;

interface Compared extends Pick<ProductDifference, "key" | "what" | "counts"> {
  line?: string;
  product?: string;
}

/** In what a line and its product differ, in the words of each. A name of its own doesn't make it another thing. */
export function compare(
  { name, attributes = {} }: StoredLine,
  product: StoredProduct,
  reader: Pick<Visit, "list">,
): Compared[] {
  const makes = makesOf(product, chosenOn(attributes), reader);
  const compared = [
    { key: "size", what: "Size", line: sizeWords(attributes), product: sizeWords(makes), counts: true },
    { key: "material", what: "Material", line: attributes.material, product: makes.material, counts: true },
    { key: "sides", what: "Sides", line: sidesWords(attributes), product: sidesWords(makes), counts: true },
    { key: "name", what: "Name", line: name, product: product.name, counts: false },
  ];
  return compared.filter(({ line, product }) => line !== product);
}

export const differencesOf = (
  differing: StoredLine,
  from: StoredProduct,
  reader: Pick<Visit, "list">,
): ProductDifference[] =>
  compare(differing, from, reader).map(({ key, what, line, product, counts }) => {
    const isMeasured = key === "size" && line === differing.attributes?.product_instance?.measured;
    return {
      key,
      what,
      summary: line ?? "none",
      hint: `${product ?? "None"} on the product`,
      ticked: counts && !isMeasured,
      counts: counts && !isMeasured,
    };
  });

const sidesWords = ({ sided = "" }: LineAttributes): string | undefined => SIDED_WORDS[sided as Sided];

/** The lines of a job that are made from a product, with it. */
export const linesWithProduct = (jobId: string, visit: Visit) =>
  linesOf(jobId, visit).flatMap((line) => {
    const product = productOf(line, visit);
    return product ? [{ line, product }] : [];
  });

/** The stages in which a job's lines can still change. */
const BEING_QUOTED = ["enquiry", "quoting"];

/** The other lines that are made from a product, with their jobs. */
export const othersFrom = (product: StoredProduct, lineId: string, reader: Pick<Visit, "list">) =>
  reader
    .list(entities, { kind: "project" })
    .filter(({ status, stage }) => status !== "archived" && stage !== "lost")
    .flatMap((job) =>
      linesOf(job._id, reader)
        .filter(({ _id, attributes }) => _id !== lineId && attributes?.product_id === product._id)
        .map((line) => ({ line, job, isOpen: BEING_QUOTED.includes(job.stage ?? "") })),
    );
