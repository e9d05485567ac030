/*
 * Tells a caller whether their role sees prices; anything but true is false.
 */
import type { pricingCalls } from "../../src/server-calls/pricing";
import type { Answers } from "../engine/answers";

export const pricingAnswers: Answers<typeof pricingCalls> = {
  "pricing:mayISee": (_args, { role }) => role.prices === true,
};
