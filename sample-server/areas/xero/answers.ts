import type { xeroCalls } from "../../../src/server-calls/xero";
import type { Answers } from "../../engine/answers";

export const xeroAnswers: Answers<typeof xeroCalls> = {};
