/*
 * Puts the answers to the jobs calls together from the modules beside it, each of which covers a
 * part of them. The type holds the merged object against the declared calls. Spreading quietly
 * keeps the last of two equal keys, so a call belongs in one module only.
 */
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { contactCalls } from "./contacts";
import { copyCalls } from "./copies";
import { datesPlanCalls } from "./dates-plan";
import { deletionCalls } from "./deletion";
import { proposalStartCalls } from "./proposal-starts";
import { readingAddresses } from "./reading-runs";
import { setUpCalls } from "./set-up-lines";
import { stageCalls } from "./stages";
import { startCalls } from "./starts";
import { templateStartCalls } from "./template-starts";
import { templateCalls } from "./templates";

export const jobsAnswers: Answers<typeof jobsCalls> = {
  ...contactCalls,
  ...copyCalls,
  ...datesPlanCalls,
  ...stageCalls,
  ...startCalls,
  ...setUpCalls,
  ...deletionCalls,
  ...templateCalls,
  ...templateStartCalls,
  ...proposalStartCalls,
  ...readingAddresses,
};
