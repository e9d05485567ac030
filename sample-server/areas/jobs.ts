/*
 * Merges the handlers for contacts, copies, stages, deletion and templates into one object; if two
 * groups shared a key, the one spread later would win.
 */
import type { jobsCalls } from "../../src/server-calls/jobs";
import type { Answers } from "../answers";
import { contactCalls } from "./jobs/contacts";
import { copyCalls } from "./jobs/copies";
import { deletionCalls } from "./jobs/deletion";
import { stageCalls } from "./jobs/stages";
import { templateCalls } from "./jobs/templates";

export const jobs: Answers<typeof jobsCalls> = {
  ...contactCalls,
  ...copyCalls,
  ...stageCalls,
  ...deletionCalls,
  ...templateCalls,
};
