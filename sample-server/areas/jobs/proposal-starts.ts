/*
 * Turns a proposal into a job. One that carries a template id is handed to startFromTemplate,
 * which opens its own change; others are built here in a single change, so that the job and its
 * tie to the candidate are made together.
 */
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { becomeJob } from "../job-candidates/become-job";
import { addProposedJob } from "./proposed-job";
import { isFromTemplate, startFromTemplate } from "./template-starts";

/** Starting the job that was proposed, by a template or by what a customer sent. */
export const proposalStartCalls = {
  "jobs:startFromProposal": ({ candidateId, ...asked }, visit) => {
    const { proposal } = asked;
    if (isFromTemplate(proposal)) return startFromTemplate(proposal, asked, visit);
    // With neither name it is empty, and addJob refuses that.
    const name = asked.name ?? proposal.name ?? "";
    return visit.change({ summary: `Started ${name} from what they sent`, kind: "created" }, (records) => {
      const started = addProposedJob(records, visit, { ...asked, name });
      if (candidateId) becomeJob(records, visit, candidateId, started.entityId);
      return started;
    });
  },
} satisfies Partial<Answers<typeof jobsCalls>>;
