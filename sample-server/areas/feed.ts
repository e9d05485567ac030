/*
 * Answers the feed's counts with a single number, the threads that still need triage.
 */
import type { feedCalls } from "../../src/server-calls/feed";
import type { Answers } from "../engine/answers";
import { threads } from "./inbox/tables";

export const feedAnswers: Answers<typeof feedCalls> = {
  "feed:counts": (_args, { list }) => ({ needsTriage: list(threads, { state: "needs_triage" }).length }),
};
