import type { OnJob } from "../../../src/records/job-people";
import type { Visit } from "../../engine/store";
import { officeStaff } from "../orgs/roles";
import { jobFollowers, jobPeople, staffGroups } from "./tables";

export const usersOf = (people: OnJob[], { see }: Pick<Visit, "see">): string[] =>
  people.flatMap(({ userId, groupId = "" }) => userId ?? see(staffGroups, groupId)?.userIds ?? []);

/** Who hears of a job: everybody on it, or the office while nobody is, and those who follow it. */
export function hearersOf(jobId: string, visit: Visit): string[] {
  const onIt = usersOf(visit.list(jobPeople, { jobId }), visit);
  const followers = visit.list(jobFollowers, { jobId, following: true }).map(({ userId }) => userId);
  return [...(onIt.length ? onIt : officeStaff(visit)), ...followers];
}
