import type { UsageDisplay } from "../../../src/records/business-plan";
import type { Instant } from "../../../src/records/time";
import { type Row, table } from "../../engine/table";
import { sampleQuotes } from "../quotes/sample";

interface StoredPlan extends Row {
  planKey: string;
  jobsIncluded: number;
  pricePerJob: number;
  /** Cents of AI help each month. */
  allowance: number;
  display: UsageDisplay;
}

/** The one record of its table. */
export const PLAN = "business-plan";

export const plans = table<StoredPlan>("business-plan", () => [
  { _id: PLAN, planKey: "team", jobsIncluded: 5, pricePerJob: 4, allowance: 8_000, display: "dollars" },
]);

/** When each job first went ahead, under its id. That is when it is charged. */
export const startedJobs = table<Row & { at: Instant }>("started-job", (business) =>
  sampleQuotes(business).flatMap(({ projectId: _id, acceptedAt: at }) => (at ? { _id, at } : [])),
);

/** Some AI help: who asked for it, for what, in which chat and on which job. */
interface HelpUsed extends Row {
  staffId: string;
  work: string;
  chat?: string;
  jobId?: string;
  cents: number;
}

/** This month's. */
export const helpUsed = table<HelpUsed>("help-used", () =>
  [
    { staffId: "owner", work: "Assistant", chat: "What's late this week?", cents: 412 },
    { staffId: "owner", work: "Prices", jobId: "job-1043", cents: 238 },
    {
      staffId: "office",
      work: "Assistant",
      chat: "Reply to Amira about the frosted windows and the A-frames",
      cents: 187,
    },
    { staffId: "office", work: "Quotes from email", jobId: "job-1042", cents: 96 },
    { staffId: "office", work: "Setting artwork up", jobId: "job-1043", cents: 1_260 },
    { staffId: "printer", work: "Setting artwork up", jobId: "job-1042", cents: 305 },
  ].map((used, index) => ({ _id: `help-used-${index + 1}`, ...used })),
);
