import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";

/** Making a product of a line. */
export const fromLineCalls = {
  "products:fromLinePreview": () => {
    throw new Refusal(501, "The sample business can't make products of lines yet.");
  },

  "products:makeFromLine": () => {
    throw new Refusal(501, "The sample business can't make products of lines yet.");
  },
} satisfies Partial<Answers<typeof productsCalls>>;
