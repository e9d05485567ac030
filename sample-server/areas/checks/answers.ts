import type { checksCalls } from "../../../src/server-calls/checks";
import type { Answers } from "../../engine/answers";

export const checksAnswers: Answers<typeof checksCalls> = {};
