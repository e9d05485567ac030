import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";

/** Finding the products that several lines are. */
export const matchingCalls = {
  "products:suggestForLines": () => {
    throw new Refusal(501, "The sample business can't match lines to products yet.");
  },

  "products:applyToLines": () => {
    throw new Refusal(501, "The sample business can't put products on several lines yet.");
  },
} satisfies Partial<Answers<typeof productsCalls>>;
