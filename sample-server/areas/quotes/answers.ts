/*
 * Merges four groups of quote calls into one object, which the type requires to answer every call
 * in `quotesCalls`.
 */
import type { quotesCalls } from "../../../src/server-calls/quotes";
import type { Answers } from "../../engine/answers";
import { decidingCalls } from "./deciding";
import { owedCalls } from "./owed";
import { quoteReads } from "./reads";
import { sendingCalls } from "./sending";

export const quotesAnswers: Answers<typeof quotesCalls> = {
  ...quoteReads,
  ...sendingCalls,
  ...decidingCalls,
  ...owedCalls,
};
