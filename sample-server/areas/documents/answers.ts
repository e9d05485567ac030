import type { documentsCalls } from "../../../src/server-calls/documents";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { draftAddresses } from "./drafts";
import { jobPapers } from "./job-papers";
import { recipientsFor, replyChoices } from "./paper-mail";

export const documentsAnswers: Answers<typeof documentsCalls> & Addresses = {
  ...jobPapers,
  ...draftAddresses,

  "documents:replyChoices": ({ jobId }, visit) => replyChoices(visit.get(entities, jobId)._id, visit),

  "documents:replyTo": ({ jobId, messageId }, visit) => {
    const job = visit.get(entities, jobId);
    return recipientsFor(job, visit.see(entities, job.parentId ?? ""), visit, messageId);
  },

  "documents:tax": () => ({
    country: "AU",
    countryName: "Australia",
    gstRegistered: true,
    chargesGst: true,
    says: "You're registered for GST in Australia, so 10% GST is added to quotes and invoices.",
  }),
};
