/*
 * Proposes products for typed lines that have none. Each line may carry a match made earlier,
 * which counts only while the line still has the name it was matched under. The offer sorts the
 * lines by that match, and about ties a dismissal to the set of lines.
 */
import type { ProductLines } from "../../../src/records/job-suggestions";
import { linesWithoutProduct } from "../../../src/records/line-prices";
import type { Visit } from "../../engine/store";
import { linesOf } from "../lines/job-lines";
import { products } from "../products/tables";
import type { StepRules, StoredSuggestion } from "./rows";

/** The lines that could still be made from a product, with the one that each most likely is. */
const openLines = ({ jobId }: StoredSuggestion, { list, see }: Visit) =>
  linesWithoutProduct(linesOf(jobId, { list })).map((line) => {
    const { productId = "", name } = line.attributes?.product_match ?? {};
    // Under another name the line may be something else.
    const isMatched = name === line.name;
    // A line can be matched and still have no product here, when the product itself is no longer
    // found.
    return { line, isMatched, product: isMatched ? see(products, productId)?.name : undefined };
  });

/** Lines that were typed in, and are products all the same. */
export const fillIn: StepRules<"fill_in"> = {
  offer(stored, visit) {
    const open = openLines(stored, visit);
    if (!open.length) return undefined;
    const groups = new Map<string, ProductLines>();
    for (const { line, product } of open) {
      if (!product) continue;
      const { names = [] } = groups.get(product) ?? {};
      groups.set(product, { product, names: [...names, line.name] });
    }
    // Take four lines: two matched to one product, one whose product is gone and one renamed
    // since. That gives one group with two names, unmatched is 2, and toMatch holds only the
    // renamed line.
    return {
      title: "Fill in these lines from your products",
      detail: "They get their sizes, materials, steps and prices from there.",
      actions: visit.role.runJobs ? [{ key: "fill_in", label: "Check them" }] : [],
      toMatch: open.filter(({ isMatched }) => !isMatched).map(({ line }) => line._id),
      groups: [...groups.values()],
      unmatched: open.filter(({ product }) => !product).length,
      note: groups.size ? "They get their sizes, materials and steps from there." : undefined,
      pricesNote: visit.role.prices && groups.size ? "Prices that somebody has typed stay." : undefined,
      lines: open.map(({ line: { name } }) => ({ name })),
    };
  },

  // Only ids count, so a dismissed step returns when a line joins or leaves the open ones, not
  // when one is renamed.
  about: (stored, visit) =>
    openLines(stored, visit)
      .map(({ line }) => line._id)
      .join(),
};
