import type { DeletedJobInfo, DeletePreview, JobRemoval } from "@/records/deleted-jobs";
import type { DatesPlan } from "@/records/job-dates";
import type { JobProposal, LineChoice, MaterialQuestion, ProposalLine } from "@/records/job-proposals";
import type { JobTemplate } from "@/records/job-templates";
import type { StartedJob } from "@/records/jobs";
import { isDay } from "../records/time";
import { answers, asItCame, listOf, mutation, nullable, oneOf, optional, query, record, text } from "./call";

export const jobsCalls = {
  /** Without a customer the job is left without one. */
  "jobs:setCustomer": mutation({ entityId: text, customerId: optional(text) }),
  /** Without a payer the customer pays. */
  "jobs:setPayer": mutation({ entityId: text, payerId: optional(text) }),
  /** Whom the quote and the invoices are addressed to; they are put on the job as well. */
  "jobs:setAttention": mutation({ entityId: text, personId: text }),
  "jobs:act": mutation({ entityId: text, action: oneOf("change_status"), stage: text }),
  /** Brings the job's lines up to a point, and answers how many of them it moved. */
  "jobs:moveLines": mutation(
    { jobId: text, point: oneOf("print_file", "approved", "printed", "made", "done") },
    answers<{ moved: number; lines: number }>(),
  ),
  /** Null once the job is gone for good, or when it was never deleted. */
  "jobs:deletedInfo": query({ entityId: text }, answers<DeletedJobInfo | null>()),
  "jobs:deletePreview": query({ entityId: text }, answers<DeletePreview>()),
  "jobs:remove": mutation({ entityId: text }, answers<JobRemoval>()),
  "jobs:restoreDeleted": mutation({ binId: text }),
  "jobs:saveAsTemplate": mutation({ jobId: text }),
  "jobs:templates": query({}, answers<JobTemplate[]>()),
  "jobs:removeTemplate": mutation({ templateId: text }),
  /** The job that a template makes, with the blanks filled in by their names and the lines chosen by their keys. */
  "jobs:templateProposal": query(
    {
      templateId: text,
      answers: optional(record<Record<string, string>>()),
      choices: optional(record<Record<string, LineChoice>>()),
      /** The day of its main date, as it was typed. */
      when: optional(text),
    },
    answers<JobProposal>(),
  ),
  /** Finds each line's material from its words and from what the customer had last time. */
  "jobs:setupLines": query(
    { customerId: optional(text), lines: listOf(asItCame<ProposalLine>()) },
    answers<{ lines: ProposalLine[]; materials: MaterialQuestion[] }>(),
  ),
  "jobs:start": mutation({ name: text, stage: text, customerId: optional(text) }, answers<StartedJob>()),
  /** Makes the job that a template or what a customer sent comes to, and closes the request that it was read from. */
  "jobs:startFromProposal": mutation(
    {
      proposal: asItCame<JobProposal>(),
      name: optional(nullable(text)),
      stage: optional(text),
      customerId: optional(nullable(text)),
      candidateId: optional(text),
    },
    answers<StartedJob>(),
  ),
  /** For a job or a template; with `when`, the day of its main date, also where every date goes. */
  "jobs:datesPlan": query(
    { entityId: optional(text), templateId: optional(text), when: optional(isDay) },
    answers<DatesPlan>(),
  ),
  /** Makes the job again and answers the new one; without `when` the dates stay as they are. */
  "jobs:duplicate": mutation({ entityId: text, when: optional(isDay) }, answers<{ entityId: string }>()),
};
