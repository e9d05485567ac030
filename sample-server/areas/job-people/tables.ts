import type { OnJob } from "../../../src/records/job-people";
import { type Row, table } from "../../engine/table";

interface StaffGroup extends Row {
  name: string;
  userIds: string[];
}

export const staffGroups = table<StaffGroup>("staff-group", () => [
  { _id: "group-print-room", name: "Print room", userIds: ["printer"] },
  { _id: "group-crew", name: "Install crew", userIds: ["installer", "printer"] },
  { _id: "group-events", name: "Night shift for events, exhibitions and markets", userIds: ["owner", "installer"] },
]);

export type StoredJobPerson = Row & OnJob & { jobId: string };

/** Who is on which job from the start. */
const ON_JOBS: Record<string, OnJob[]> = {
  "job-1042": [
    { userId: "office", part: "lead" },
    { groupId: "group-print-room", part: "production" },
  ],
  "job-1043": [
    { userId: "owner", part: "lead" },
    { userId: "installer", part: "install" },
    { groupId: "group-events", part: "any" },
  ],
};

/** The staff on each job, in their order. */
export const jobPeople = table<StoredJobPerson>("job-person", () =>
  Object.entries(ON_JOBS).flatMap(([jobId, people]) =>
    people.map((person) => ({ ...person, jobId, _id: `${jobId}-${person.userId ?? person.groupId}` })),
  ),
);

/** Who wants to hear more or less of a job than usual. */
export const jobFollowers = table<Row & { jobId: string; userId: string; following: boolean }>("follower", () => []);
