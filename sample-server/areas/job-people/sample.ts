/*
 * Lists three staff groups and, by job id, the people on two jobs. An entry names either a user or
 * a group, and a groupId has to be the _id of one of the groups.
 */
import type { OnJob } from "../../../src/records/job-people";

export interface StaffGroup {
  _id: string;
  name: string;
  userIds: string[];
}

/**
 * Groups may overlap, as "installer" and "printer" are each in two.
 */
export const STAFF_GROUPS: StaffGroup[] = [
  { _id: "group-print-room", name: "Print room", userIds: ["printer"] },
  { _id: "group-crew", name: "Install crew", userIds: ["installer", "printer"] },
  { _id: "group-events", name: "Night shift for events, exhibitions and markets", userIds: ["owner", "installer"] },
];

/** Who is on which job from the start. */
export const JOB_PEOPLE: Record<string, OnJob[]> = {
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
