import type { paperCalls } from "../../../src/server-calls/paper";
import type { Answers } from "../../engine/answers";

export const paperAnswers: Answers<typeof paperCalls> = {};
