import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";

export const reportsAnswers: Answers<typeof reportsCalls> = {};
