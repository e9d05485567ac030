/*
 * Joins the answers about lines, which several modules hold, into the one object that covers all
 * the line calls.
 */
import type { linesCalls } from "../../../src/server-calls/lines";
import type { Answers } from "../../engine/answers";
import { totalsCalls } from "../pricing/totals";
import { addingCalls } from "./adding";
import { requestCalls } from "./changes-in-words";
import { copyCalls } from "./copy-from-job";
import { madeCalls } from "./made";
import { orderCalls } from "./order";
import { priceCalls } from "./prices/calls";

/**
 * Each group is checked only as a Partial; the full type here makes the compiler complain when a
 * call has no answer. For a name in two groups the later spread wins.
 */
export const linesAnswers: Answers<typeof linesCalls> = {
  ...orderCalls,
  ...addingCalls,
  ...priceCalls,
  ...madeCalls,
  ...copyCalls,
  ...requestCalls,
  ...totalsCalls,
};
