import type { DeletedJobInfo } from "@/records/deleted-jobs";
import type { DatesPlan } from "@/records/job-dates";
import { isDay } from "../records/time";
import { answers, mutation, optional, query, text } from "./call";

export const jobsCalls = {
  /** Null once the job is gone for good, or when it was never deleted. */
  "jobs:deletedInfo": query({ entityId: text }, answers<DeletedJobInfo | null>()),
  /** For a job or a template; with `when`, the day of its main date, also where every date goes. */
  "jobs:datesPlan": query(
    { entityId: optional(text), templateId: optional(text), when: optional(isDay) },
    answers<DatesPlan>(),
  ),
  /** Makes the job again and answers the new one; without `when` the dates stay as they are. */
  "jobs:duplicate": mutation({ entityId: text, when: optional(isDay) }, answers<{ entityId: string }>()),
};
