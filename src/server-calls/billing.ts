import type { BillingStatus, UsageBreakdown } from "@/records/business-plan";
import { answers, mutation, oneOf, query } from "./call";

/** What the business pays for its server, and what it uses of it. Only owners and admins are told. */
export const billingCalls = {
  "billing:status": query({}, answers<BillingStatus>()),
  "billing:usage": query({}, answers<UsageBreakdown>()),
  /** For everybody in the business. */
  "billing:setUsageDisplay": mutation({ display: oneOf("dollars", "credits") }),
};
