/*
 * Proposes a look at the lines whose product has moved on, grouped by product. It has no take, so
 * here the step is only offered, and it ends by itself once no line is behind.
 */
import type { Visit } from "../../engine/store";
import { productOf } from "../products/differences";
import { linesBehind } from "../products/up-to-date";
import type { StepRules, StoredSuggestion } from "./rows";

const openLines = ({ jobId }: StoredSuggestion, visit: Visit) =>
  linesBehind(jobId, visit).map((line) => ({ line, product: productOf(line, visit) }));

/** Lines whose product has changed since. */
export const behindProduct: StepRules<"behind_product"> = {
  offer(stored, visit) {
    const lines = openLines(stored, visit).map(({ line: { _id: id, name }, product }) => ({
      id,
      name,
      product: product?.name ?? "",
    }));
    if (!lines.length) return undefined;
    // Two lines of one product and one of another give two names, so the title counts products and
    // not lines.
    const names = [...new Set(lines.map(({ product }) => product))];
    return {
      title: names.length === 1 ? "A product has changed" : `${names.length} products have changed`,
      detail: "The lines still say what was right before. Look at what changes first.",
      actions: visit.role.runJobs ? [{ key: "update", label: "See what changes" }] : [],
      lines,
      groups: names.map((product) => ({
        product,
        names: lines.filter((line) => line.product === product).map(({ name }) => name),
      })),
    };
  },

  // Line "a" at revision 3 gives "a 3". Revision 4, or another line falling behind, changes the
  // text and brings a dismissed step back.
  about: (stored, visit) =>
    openLines(stored, visit)
      .map(({ line, product }) => `${line._id} ${product?.revision}`)
      .join(),
};
