import type { JobPeopleInfo, OnJob, PeoplePickList } from "@/records/job-people";
import { answers, flag, listOf, mutation, nullable, query, record, text } from "./call";

export const jobPeopleCalls = {
  "jobPeople:get": query({ jobId: text }, answers<JobPeopleInfo>()),
  "jobPeople:pickList": query({}, answers<PeoplePickList>()),
  /** Takes the whole list, in place of the one before. */
  "jobPeople:set": mutation({ jobId: text, people: listOf(record<OnJob>()) }),
  /** What this user wants to hear: everything, nothing, or null for the usual. */
  "jobPeople:follow": mutation({ jobId: text, following: nullable(flag) }),
};
