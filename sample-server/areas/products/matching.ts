/*
 * Finds by name which product each of several lines is, and puts products on many lines in one
 * change. The first call answers with guesses and keeps each result on its line through `quietly`;
 * the second puts what was sent for each line on it. A line that can't take its product is
 * gathered under `failed` with the reason, and the others still go on.
 */
import type { AppliedLines, LineProductGuess, LineToApply, ProductMatch } from "../../../src/records/line-products";
import { isLiveLine } from "../../../src/records/lines";
import { isKit } from "../../../src/records/products";
import type { productsCalls } from "../../../src/server-calls/products";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { fitOf } from "../../engine/search";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import type { StoredLine } from "../lines/job-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { guessFor } from "./guess";
import { putOnLine } from "./put-on-line";
import type { StoredProduct } from "./rows";
import { products, productsOffered } from "./tables";

/** Finding the products that several lines are, and making them those. */
export const matchingCalls = {
  "products:suggestForLines": ({ lineIds }, visit) => {
    const all = productsOffered(visit).filter(({ suggested }) => !suggested);
    const match = (line: StoredLine): LineProductGuess => {
      // The nearest product is only offered: `sure` is true just for a fit of 0. `product` and
      // `sure` are set after the spread, so they stand whatever `guessFor` answers.
      const { product, fit } = nearest(line.name, all);
      if (!product) return { lineId: line._id, choice: {}, from: {} };
      return {
        ...guessFor(line, product, visit),
        product: { id: product._id, kit: isKit(product) },
        sure: fit === 0,
      };
    };
    // Lines that are gone drop out here, so the answer can be shorter than `lineIds` and has to be
    // matched by `lineId`.
    const lines = lineIds.flatMap((lineId) => findLine(visit, lineId) ?? []).map(match);
    visit.quietly((records) => {
      // A line for which nothing was found is kept too, with no `productId`, so that a search
      // without a result is also remembered.
      for (const { lineId, product, sure } of lines) keepMatch(records, lineId, { productId: product?.id, sure });
    });
    return { asked: true, lines };
  },

  "products:applyToLines": ({ lines }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the lines' products");
    // The job comes from the first line; with no lines, or where that one is gone, the change has
    // no entity.
    const jobId = lines[0] && findLine(visit, lines[0].lineId)?.parentId;
    return visit.change({ entityId: jobId, summary: `Put products on ${counted(lines.length, "line")}` }, (records) => {
      const applied: AppliedLines = { done: [], failed: [], resized: [] };
      for (const wanted of lines) apply(wanted, applied, records, visit);
      return applied;
    });
  },
} satisfies Partial<Answers<typeof productsCalls>>;

const findLine = ({ list }: Pick<Visit, "list">, lineId: string): StoredLine | undefined =>
  list(entities, { _id: lineId }).find(isLiveLine) as StoredLine | undefined;

/** So that nobody looks for it again before the line is called something else. */
function keepMatch({ get, patch }: Writer, lineId: string, found: ProductMatch): void {
  // The name is kept beside the match, which lets a reader tell whether the line was renamed
  // since.
  const { name, attributes } = get(entities, lineId);
  patch(entities, lineId, { attributes: { ...attributes, product_match: { ...found, name } } });
}

/** The product whose name is the line's, or else one that has the other in it as whole words. */
function nearest(lineName: string, all: StoredProduct[]): { product?: StoredProduct; fit?: number } {
  // A lower fit is nearer, and the better of the two directions counts. Of fits 3, 1 and 1, the 3
  // is dropped and the earlier product of the other two wins, because sorting keeps the order of
  // equals.
  const [best] = all
    .map((product) => ({ product, fit: Math.min(fitOf(lineName, product.name), fitOf(product.name, lineName)) }))
    .filter(({ fit }) => fit <= 2)
    .sort((one, other) => one.fit - other.fit);
  return best ?? {};
}

function apply(
  { lineId, productId, ...chosen }: LineToApply,
  { done, failed, resized }: AppliedLines,
  records: Writer,
  visit: Visit,
): void {
  const line = findLine(records, lineId);
  const [product] = records.list(products, { _id: productId });
  const problem = problemWith(line, product);
  // An empty `problem` already means that there is a product; the second check tells the type
  // checker so.
  if (problem || !product) {
    failed.push({ name: line?.name ?? "A line", problem });
    return;
  }
  resized.push(...putOnLine(records, visit, lineId, product, chosen));
  done.push(lineId);
}

/**
 * The line is checked first, and an empty answer means that the product can go on.
 */
function problemWith(line?: StoredLine, product?: StoredProduct): string {
  if (!line) return "It isn't on the job any more.";
  if (!product || product.archived) return "Its product isn't there any more.";
  return isKit(product) ? "A kit is put on from the website." : "";
}
