import type { numbersCalls } from "../../../src/server-calls/numbers";
import type { Answers } from "../../engine/answers";

export const numbers: Answers<typeof numbersCalls> = {};
