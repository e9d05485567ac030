import type { reportsCalls } from "../../../src/server-calls/reports";
import type { Answers } from "../../engine/answers";

export const reports: Answers<typeof reportsCalls> = {};
