import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { found } from "../entities/records";
import { liveLinesOf } from "../entities/tables";
import { jobTemplates } from "./tables";

/** Jobs kept to start others from. */
export const templateCalls = {
  "jobs:saveAsTemplate": ({ jobId }, visit) => {
    const { name } = found(visit, jobId);
    if (!visit.role.runJobs) throw new Refusal(403, "Ask the office to make templates.");
    visit.change({ summary: `Made a template from ${name}` }, (records) => {
      const lines = liveLinesOf(jobId, records).flatMap((line) => [line, ...liveLinesOf(line._id, records)]);
      records.add(jobTemplates, { name, fromJobId: jobId, lines, createdAt: visit.now });
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;
