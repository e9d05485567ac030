import type { whatsNewCalls } from "../../../src/server-calls/whats-new";
import type { Answers } from "../../engine/answers";

export const whatsNewAnswers: Answers<typeof whatsNewCalls> = {};
