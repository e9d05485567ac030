import { answers, query } from "./call";

export const pricingCalls = {
  "pricing:mayISee": query({}, answers<boolean>()),
};
