/*
 * Gathers the answers about a job's papers: three groups are spread in, and the two about replying
 * by e-mail stand here. For a reply, mailedTo settles whose people the paper goes to before
 * recipientsFor works out the recipients.
 */
import type { documentsCalls } from "../../../src/server-calls/documents";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { mailedTo } from "./addressees";
import { draftAddresses } from "./drafts";
import { jobPapers } from "./job-papers";
import { recipientsFor, replyChoices } from "./paper-mail";
import { settingsCalls } from "./settings";

export const documentsAnswers: Answers<typeof documentsCalls> & Addresses = {
  ...jobPapers,
  ...draftAddresses,
  ...settingsCalls,

  "documents:replyChoices": ({ jobId }, visit) => replyChoices(visit.get(entities, jobId)._id, visit),

  "documents:replyTo": ({ jobId, invoiceId, messageId }, visit) =>
    recipientsFor(...mailedTo(jobId, invoiceId, visit), visit, messageId),
};
