import type { Instant } from "./time";

/** How amounts of AI help are written for everybody in the business. */
export type UsageDisplay = "dollars" | "credits";

/** Which plan the business is on, and what it has used of it this month. */
export interface BillingStatus {
  /** "complimentary", "free", or the key of a plan that is paid for. */
  plan: string;
  /** Names the plan. */
  planKey?: string;
  billingOn: boolean;
  /** The last payment didn't go through. */
  pastDue: boolean;
  jobs: {
    thisMonth: number;
    /** Null for any number, 0 for none. */
    included: number | null;
    /** What one job costs, in words. */
    priceSaid: string;
    /** Past the included ones so far. */
    extra: number;
    /** They went ahead without a card. */
    waiting: number;
  };
  /** The AI help of this month, as `usageDisplay` has it. */
  creditsShown?: { used: string; allowance?: string };
  credits?: { resetsAt?: Instant };
  /** Or the day on which the plan ends. */
  nextBillAt?: Instant;
  cancelAtPeriodEnd: boolean;
  /** The user may add a card and change the plan. */
  mayChange: boolean;
  usageDisplay: UsageDisplay;
}

interface UsageRow {
  key: string;
  label: string;
  /** The amount, as `usageDisplay` has it. */
  shown: string;
}

/** Where this month's AI help went. */
export type UsageBreakdown = Record<"byPerson" | "byWork" | "byConversation" | "byJob", UsageRow[]>;
