/*
 * Answers live:state with the version that the visit carries.
 */
import type { liveCalls } from "../../src/server-calls/live";
import type { Answers } from "../engine/answers";

export const liveAnswers: Answers<typeof liveCalls> = {
  "live:state": (_args, { version }) => ({ version }),
};
