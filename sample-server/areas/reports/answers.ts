import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";
import { installReports } from "./installs";
import { jobProgressCalls } from "./job-progress";

export const reportsAnswers: Answers<typeof reportsCalls> = { ...installReports, ...jobProgressCalls };
