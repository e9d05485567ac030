import type {
  HomeInstallReport,
  HomeManagementReport,
  HomeMe,
  HomePrinterReport,
  HomeProductionReport,
} from "@/records/home-reports";
import type { JobProgressReport } from "@/records/job-progress";
import { ANALYTICS_COMPARE, ANALYTICS_RANGES, type AnalyticsReport } from "../records/analytics";
import { isDay } from "../records/time";
import { answers, oneOf, optional, query, text } from "./call";

/** Figures over the whole business. */
export const reportsCalls = {
  "reports:homeMe": query({}, answers<HomeMe>()),
  "reports:homeManagement": query({}, answers<HomeManagementReport>()),
  "reports:homeProduction": query({}, answers<HomeProductionReport>()),
  "reports:homePrinter": query({}, answers<HomePrinterReport>()),
  "reports:homeInstall": query({}, answers<HomeInstallReport>()),
  /** How far every open job is. */
  "reports:jobProgress": query({}, answers<JobProgressReport>()),
  /** How the business did: over a span with a name or over days, all of it or one customer's part. For owners and admins. */
  "reports:analytics": query(
    {
      range: optional(oneOf(...ANALYTICS_RANGES.map(({ key }) => key))),
      from: optional(isDay),
      to: optional(isDay),
      compare: oneOf(...ANALYTICS_COMPARE.map(({ key }) => key)),
      customerId: optional(text),
    },
    answers<AnalyticsReport>(),
  ),
};
