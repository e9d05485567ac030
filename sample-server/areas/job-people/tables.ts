import type { OnJob } from "../../../src/records/job-people";
import { type Row, table } from "../../engine/table";
import { JOB_PEOPLE, STAFF_GROUPS, type StaffGroup } from "./sample";

export const staffGroups = table<StaffGroup>("staff-group", () => STAFF_GROUPS);

export type StoredJobPerson = Row & OnJob & { jobId: string };

/** The staff on each job, in their order. */
export const jobPeople = table<StoredJobPerson>("job-person", () =>
  Object.entries(JOB_PEOPLE).flatMap(([jobId, people]) =>
    people.map((person) => ({ ...person, jobId, _id: `${jobId}-${person.userId ?? person.groupId}` })),
  ),
);

/** Who wants to hear more or less of a job than usual. */
export const jobFollowers = table<Row & { jobId: string; userId: string; following: boolean }>("follower", () => []);
