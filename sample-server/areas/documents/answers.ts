import type { documentsCalls } from "../../../src/server-calls/documents";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { draftAddresses } from "./drafts";
import { jobPapers } from "./job-papers";
import { recipientsFor, replyChoices } from "./paper-mail";
import { settingsCalls } from "./settings";

export const documentsAnswers: Answers<typeof documentsCalls> & Addresses = {
  ...jobPapers,
  ...draftAddresses,
  ...settingsCalls,

  "documents:replyChoices": ({ jobId }, visit) => replyChoices(visit.get(entities, jobId)._id, visit),

  "documents:replyTo": ({ jobId, messageId }, visit) => {
    const job = visit.get(entities, jobId);
    return recipientsFor(job, visit.see(entities, job.parentId ?? ""), visit, messageId);
  },
};
