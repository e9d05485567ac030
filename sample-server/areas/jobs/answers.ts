import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { contactCalls } from "./contacts";
import { copyCalls } from "./copies";
import { deletionCalls } from "./deletion";
import { stageCalls } from "./stages";
import { templateCalls } from "./templates";

export const jobsAnswers: Answers<typeof jobsCalls> = {
  ...contactCalls,
  ...copyCalls,
  ...stageCalls,
  ...deletionCalls,
  ...templateCalls,
};
