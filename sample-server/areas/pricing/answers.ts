/*
 * Answers whether the caller's role sees prices and what a job's margin is; only the margin is
 * refused to a role without prices.
 */
import type { pricingCalls } from "../../../src/server-calls/pricing";
import type { Answers } from "../../engine/answers";
import { refuseUnlessPrices } from "../orgs/roles";
import { marginOf } from "./margin";

export const pricingAnswers: Answers<typeof pricingCalls> = {
  "pricing:mayISee": (_args, { role }) => role.prices === true,
  "pricing:marginForProject": ({ projectId }, visit) => {
    refuseUnlessPrices(visit);
    return marginOf(projectId, visit);
  },
};
