import type { progressCalls } from "../../src/server-calls/progress";
import type { Answers } from "../engine/answers";

export const progressAnswers: Answers<typeof progressCalls> = {};
