import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { entities, liveLinesOf } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { jobTemplates } from "./tables";

/** Jobs kept to start others from. */
export const templateCalls = {
  "jobs:saveAsTemplate": ({ jobId }, visit) => {
    const { name } = visit.get(entities, jobId);
    refuseUnlessRunsJobs(visit, "to make templates");
    visit.change({ summary: `Made a template from ${name}`, kind: "created" }, (records) => {
      const lines = liveLinesOf(jobId, records).flatMap((line) => [line, ...liveLinesOf(line._id, records)]);
      records.add(jobTemplates, { name, fromJobId: jobId, lines, createdAt: visit.now });
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;
