/*
 * Joins the answers to the report calls into one object; the parts may each cover some of the
 * calls, but here the type asks for all.
 */
import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";
import { analyticsReport } from "./analytics/report";
import { homeReports } from "./home";
import { installReports } from "./installs";
import { jobProgressCalls } from "./job-progress";

export const reportsAnswers: Answers<typeof reportsCalls> = {
  "reports:homeMe": (_args, { staff: { position, name } }) => ({ position, name }),
  ...homeReports,
  ...installReports,
  ...jobProgressCalls,
  ...analyticsReport,
};
