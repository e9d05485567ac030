/*
 * Starts an empty job in a single change; addJob does the checks, gives it a number and applies
 * its stage, and the customer becomes its parent.
 */
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { addJob } from "./new-job";

/** Starting a job with nothing on it. */
export const startCalls = {
  "jobs:start": ({ name, stage, customerId }, visit) =>
    visit.change({ summary: `Started ${name}`, kind: "created" }, (records) => {
      const { _id: entityId } = addJob(records, visit, { name, stage, parentId: customerId });
      return { entityId };
    }),
} satisfies Partial<Answers<typeof jobsCalls>>;
