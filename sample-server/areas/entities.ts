/*
 * Joins the handlers for records, jobs, contacts, groups and venues into one object; if two share
 * a key, the one spread later wins.
 */
import type { entitiesCalls } from "../../src/server-calls/entities";
import type { Answers } from "../answers";
import { contactCalls } from "./entities/contacts";
import { groupCalls } from "./entities/groups";
import { jobCalls } from "./entities/jobs";
import { recordCalls } from "./entities/records";
import { venueCalls } from "./entities/venues";

export const entities: Answers<typeof entitiesCalls> = {
  ...recordCalls,
  ...jobCalls,
  ...contactCalls,
  ...groupCalls,
  ...venueCalls,
};
