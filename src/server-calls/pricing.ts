/*
 * Describes two queries: one job's margin, and a yes or no on whether the user may see.
 */
import type { JobMargin } from "@/records/job-figures";
import { answers, query, text } from "./call";

export const pricingCalls = {
  "pricing:mayISee": query({}, answers<boolean>()),
  "pricing:marginForProject": query({ projectId: text }, answers<JobMargin>()),
};
