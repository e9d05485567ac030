import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";
import { installReports } from "./installs";

export const reportsAnswers: Answers<typeof reportsCalls> = { ...installReports };
