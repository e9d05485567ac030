/*
 * Answers the calls that show, offer, replace and follow the people on a job. Reading joins the
 * stored rows with the names of staff and groups, and adds whoever the quote or the dates point to
 * but who isn't on the job yet. Setting compares the list sent with the rows kept, writes the
 * difference as one change and then tells those who were added. Rows hold ids alone, so names are
 * looked up afresh each time.
 */
import { type JobPerson, type OnJob, PERSON_PARTS, type SeenPerson } from "../../../src/records/job-people";
import type { jobPeopleCalls } from "../../../src/server-calls/job-people";
import { joined } from "../../../src/words/joined";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { datesOf } from "../job-dates/dates-of-jobs";
import { wordsOf } from "../job-dates/when-of";
import { aboutJob, tell } from "../notifications/telling";
import { officeStaff, refuseUnlessRunsJobs } from "../orgs/roles";
import { nameOf, staff } from "../orgs/staff";
import { usersOf } from "./hearers";
import { jobFollowers, jobPeople, type StoredJobPerson, staffGroups } from "./tables";

/**
 * Names a, b and c become the parts "a, b" and "c", and so "a, b and c"; a single name leaves the
 * first part empty.
 */
const inWords = (names: string[]) => joined([names.slice(0, -1).join(", "), ...names.slice(-1)], " and ");

export const jobPeopleAnswers: Answers<typeof jobPeopleCalls> = {
  "jobPeople:get": ({ jobId }, visit) => {
    const job = visit.get(entities, jobId);
    const people = visit.list(jobPeople, { jobId });
    // Groups are spread into their members here, so somebody who is on the job through a group
    // counts as on it and isn't proposed again under seen.
    const onIt = usersOf(people, visit);
    return {
      people: people.flatMap((person) => asSent(person, visit)),
      seen: seenOn(job, visit).filter(({ userId = "" }) => !onIt.includes(userId)),
      following: visit.see(jobFollowers, followerId(jobId, visit))?.following,
      onIt: onIt.includes(visit.staff._id),
      unassignedTo: inWords(officeStaff(visit).map((id) => nameOf(id, visit))),
      mayChange: Boolean(visit.role.runJobs),
    };
  },

  "jobPeople:pickList": (_args, { list }) => ({
    groups: list(staffGroups).map(({ _id, name, userIds }) => ({ groupId: _id, name, size: userIds.length })),
    people: list(staff).map(({ _id, name, job }) => ({ userId: _id, name, roleName: job })),
  }),

  "jobPeople:set": ({ jobId, people }, visit) => {
    const job = visit.get(entities, jobId);
    refuseUnlessRunsJobs(visit, "to change who is on the job");
    // Everybody is checked before anything is written, so one bad entry leaves the whole list as
    // it was.
    for (const person of people) refuseUnknown(person, visit);

    const before = visit.list(jobPeople, { jobId });
    // A copy that the filter below uses up: each kept row can match one entry, and what remains
    // has been taken off. With A and B kept and B and C sent, A remains in it and C is added.
    const left = [...before];
    const added = people.filter((person) => {
      const index = left.findIndex((old) => isSame(old, person));
      if (index >= 0) left.splice(index, 1);
      return index < 0;
    });
    const names = (some: OnJob[]) => some.map((person) => whoIs(person, visit)?.name).join(", ");
    const words = [added.length && `put ${names(added)} on the job`, left.length && `took ${names(left)} off the job`];
    // Nothing added and nothing taken off leaves no words, hence the fallback. The capital comes
    // last because either part may be the first.
    const summary = joined(words, ", ") || "saved who is on the job";
    visit.change({ entityId: jobId, summary: summary.charAt(0).toUpperCase() + summary.slice(1) }, (records) => {
      for (const { _id } of left) records.remove(jobPeople, _id);
      for (const { userId, groupId, part } of added)
        records.add(jobPeople, { jobId, part, ...(groupId ? { groupId } : { userId }) } as Omit<
          StoredJobPerson,
          "_id"
        >);
    });
    // Only those added are told, a group by way of its members; whoever stays or leaves gets no
    // news from here.
    const news = { ...aboutJob(job), summary: "put you on this job", type: "job", kind: "job.added" };
    tell(usersOf(added, visit), news, visit);
  },

  "jobPeople:follow": ({ jobId, following }, visit) => {
    const job = visit.get(entities, jobId);
    // One row for each person and job. The old row goes before the new one takes the same id, and
    // null leaves no row at all, which get reports as undefined.
    const _id = followerId(jobId, visit);
    visit.change({ summary: `Changed what they hear about ${job.name}` }, ({ add, remove }) => {
      if (visit.see(jobFollowers, _id)) remove(jobFollowers, _id);
      if (following !== null) add(jobFollowers, { _id, jobId, userId: visit.staff._id, following });
    });
  },
};

const followerId = (jobId: string, visit: Visit) => `${jobId}-${visit.staff._id}`;

/**
 * The part counts too, so somebody who goes from "lead" to "install" is taken off and put on
 * again, and is told of it.
 */
const isSame = (one: OnJob, other: OnJob) =>
  one.part === other.part && one.userId === other.userId && one.groupId === other.groupId;

/**
 * Gives undefined once the person or group can't be found: refuseUnknown then refuses, while
 * asSent leaves the row out.
 */
const whoIs = ({ userId, groupId }: OnJob, { see }: Visit) =>
  userId ? see(staff, userId) : see(staffGroups, groupId ?? "");

/**
 * Gives a list of one or none, for flatMap to drop who is gone. Only a group has userIds, so only
 * a group gets a size.
 */
function asSent({ jobId: _jobId, ...person }: StoredJobPerson, visit: Visit): JobPerson[] {
  const who = whoIs(person, visit);
  return who ? [{ ...person, name: who.name, size: "userIds" in who ? who.userIds.length : undefined }] : [];
}

function refuseUnknown(person: OnJob, visit: Visit): void {
  if (!PERSON_PARTS.some(({ key }) => key === person.part))
    throw new Refusal(422, `Nobody is on a job as "${person.part}".`);
  // Equal means both ids or neither. The write in set relies on there being exactly one.
  if (Boolean(person.userId) === Boolean(person.groupId)) throw new Refusal(400, "Name a person or a group.");
  if (!whoIs(person, visit)) throw new Refusal(422, "One of them isn't with the business any more.");
}

/** Whoever quoted the job or is down for one of its dates. */
function seenOn(job: StoredEntity, visit: Visit): SeenPerson[] {
  const dates = datesOf(job, visit);
  return visit.list(staff).flatMap(({ _id: userId, name }) => {
    // The job's attribute holds a name and not an id, so this compares names.
    const quoted = job.attributes?.sales_manager === name;
    const theirs = dates.filter(({ userIds }) => userIds?.includes(userId));
    if (!quoted && !theirs.length) return [];
    // Having quoted the job outweighs an install date. The reasons are cut to three with the quote
    // first, so a quoter with four dates shows the quote and two dates.
    const part = quoted ? "lead" : theirs.some(({ kind }) => kind === "install") ? "install" : "any";
    const why = theirs.map(wordsOf);
    return [{ key: userId, userId, name, part, why: [...(quoted ? ["Quoted it"] : []), ...why].slice(0, 3) }];
  });
}
