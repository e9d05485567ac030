import type { jobsCalls } from "../../../src/server-calls/jobs";
import { type Answers, Refusal } from "../../answers";
import { entities } from "../../entities";
import { jobTemplates } from "../../job-templates";
import { found } from "../entities/records";

/** Jobs kept to start others from. */
export const templateCalls = {
  "jobs:saveAsTemplate": ({ jobId }, visit) => {
    const { name } = found(visit, jobId);
    if (!visit.role.runJobs) throw new Refusal(403, "Ask the office to make templates.");
    visit.change({ summary: `Made a template from ${name}` }, ({ list, add }) => {
      const linesOf = (parentId: string) =>
        list(entities, { parentId, kind: "item" }).filter(({ status }) => status !== "archived");
      const lines = linesOf(jobId).flatMap((line) => [line, ...linesOf(line._id)]);
      add(jobTemplates, { name, fromJobId: jobId, lines, createdAt: visit.now });
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;
