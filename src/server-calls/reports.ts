import type { BookedInstall } from "@/records/install-days";
import type { JobProgressReport } from "@/records/job-progress";
import { answers, query } from "./call";

/** Figures over the whole business. */
export const reportsCalls = {
  /** The installs to come, and how many of them are today and this week. */
  "reports:homeInstall": query({}, answers<{ jobs: BookedInstall[]; tiles: { today: number; week: number } }>()),
  /** How far every open job is. */
  "reports:jobProgress": query({}, answers<JobProgressReport>()),
};
