import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { isBehind, linesWithProduct } from "./differences";

/** Lines whose product has changed since they were made from it. */
export const upToDateCalls = {
  "products:linesBehind": ({ jobId }, visit) => ({
    lines: linesWithProduct(jobId, visit)
      .filter(({ line, product }) => isBehind(line, product))
      .map(({ line }) => ({ lineId: line._id })),
  }),

  "products:lineChanges": () => {
    throw new Refusal(501, "The sample business can't tell what has changed on a product yet.");
  },

  "products:updateLines": () => {
    throw new Refusal(501, "The sample business can't bring lines up to date with their product yet.");
  },
} satisfies Partial<Answers<typeof productsCalls>>;
