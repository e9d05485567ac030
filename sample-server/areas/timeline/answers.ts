import type { timelineCalls } from "../../../src/server-calls/timeline";
import type { Answers } from "../../engine/answers";

export const timelineAnswers: Answers<typeof timelineCalls> = {};
