import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";

/** The product of a line that is on a job already. */
export const lineProductCalls = {
  "products:guessChoices": () => {
    throw new Refusal(501, "The sample business can't tell what a line chooses of its product yet.");
  },

  "products:applyPreview": () => {
    throw new Refusal(501, "The sample business can't put products on lines yet.");
  },

  "products:applyToLine": () => {
    throw new Refusal(501, "The sample business can't put products on lines yet.");
  },

  "products:unlinkLines": () => {
    throw new Refusal(501, "The sample business can't take products off lines yet.");
  },
} satisfies Partial<Answers<typeof productsCalls>>;
