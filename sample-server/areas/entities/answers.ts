/*
 * Joins the handlers of this folder, those for finding venues among them, into one object; if two
 * share a key, the one spread later wins.
 */
import type { entitiesCalls } from "../../../src/server-calls/entities";
import type { Answers } from "../../engine/answers";
import { contactCalls } from "./contacts";
import { findVenueCalls } from "./find-venues";
import { groupCalls } from "./groups";
import { jobCalls } from "./jobs";
import { recordCalls } from "./records";
import { venueCalls } from "./venues";

export const entitiesAnswers: Answers<typeof entitiesCalls> = {
  ...recordCalls,
  ...jobCalls,
  ...contactCalls,
  ...groupCalls,
  ...findVenueCalls,
  ...venueCalls,
};
