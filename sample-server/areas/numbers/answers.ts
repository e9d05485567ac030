import type { numbersCalls } from "../../../src/server-calls/numbers";
import type { Answers } from "../../engine/answers";

export const numbersAnswers: Answers<typeof numbersCalls> = {};
