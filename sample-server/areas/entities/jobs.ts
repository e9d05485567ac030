/*
 * Answers the calls that list jobs as cards, count them by stage, list records by date and say
 * whom to ring on site, and exports the helpers that contacts and venues use for jobs. A job is an
 * entity of kind "project", with its customer in parentId and its place in venueId. Its dates come
 * from the job-dates modules and its worth from its active lines. Nothing here writes to the
 * store.
 */
import { parseISO } from "date-fns/parseISO";
import type { InstallContact, JobCard, JobCodeParts, PlaceJob } from "../../../src/records/jobs";
import { dayOf } from "../../../src/records/time";
import type { entitiesCalls } from "../../../src/server-calls/entities";
import type { Answers } from "../../engine/answers";
import { matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { datesOf, instantOf } from "../job-dates/dates-of-jobs";
import { dateOf, filedUnder } from "../job-dates/next-date";
import { activeLinesOf } from "../lines/job-lines";
import { asSent } from "./as-sent";
import type { StoredEntity } from "./rows";
import { entities } from "./tables";

/** The lists of jobs, and whom to ring on site. */
export const jobCalls = {
  "entities:jobCards": ({ search, scope, stage, includeArchived, limit }, visit) => {
    // The order of the tests sets their rank. includeArchived gives archived jobs whatever else is
    // asked, and a stage overrides scope and the test for open jobs, so that paid or lost ones can
    // be listed. Of the scopes, "jobs" wants a number and any other wants none.
    const isWanted = (job: StoredEntity) => {
      if (includeArchived) return job.status === "archived";
      if (job.status === "archived") return false;
      if (stage) return job.stage === stage;
      // Whoever looks for a job needn't know how far it is.
      return (search || isOpen(job)) && (!scope || (scope === "jobs") === (job.number !== undefined));
    };
    return visit
      .list(entities, { kind: "project" })
      .filter(isWanted)
      .filter((job) => !search || isCalled(search, job, visit))
      .sort((a, b) => b.changedAt - a.changedAt)
      .slice(0, limit)
      .map((job) => cardOf(job, visit));
  },

  "entities:jobStageCounts": (_args, { list }) => {
    const counts: Record<string, number> = {};
    // A job without a stage is counted as an enquiry; archived jobs aren't counted.
    for (const { stage = "enquiry", status } of list(entities, { kind: "project" }))
      if (status !== "archived") counts[stage] = (counts[stage] ?? 0) + 1;
    return counts;
  },

  "entities:listWithParents": ({ kind, datedFrom, datedTo, limit, openOnly }, visit) =>
    visit
      .list(entities, { kind })
      .filter((job) => !openOnly || (isOpen(job) && job.status !== "archived"))
      .filter((job) =>
        datesOf(job, visit)
          .map(({ day }) => parseISO(day).getTime())
          .some((at) => at >= datedFrom && at < datedTo),
      )
      .slice(0, limit)
      .map((job) => {
        // asSent leaves out parentId and venueId, so the customer and the address below must be
        // looked up from the stored job.
        const { _id, name, number, stage, status, attributes } = asSent(job, visit);
        const customer = customerOf(job, visit);
        return {
          _id,
          name,
          number,
          stage,
          status,
          attributes,
          venueAddress: addressOf(job.venueId ? visit.see(entities, job.venueId) : undefined),
          parent: customer && { name: customer.name },
        };
      }),

  "entities:installContacts": ({ jobId }, visit) => {
    const { attributes = {} } = visit.get(entities, jobId);
    return ([1, 2] as const).flatMap((slot): InstallContact[] => {
      // Each slot has three attributes: install_contact_1 for the name, and the same key with _id
      // and _mobile.
      const key = `install_contact_${slot}`;
      const person = visit.see(entities, textOf(attributes[`${key}_id`]) ?? "");
      // The linked person's present name goes before the one written on the job. A slot without
      // either is left out, even if it has a number.
      const name = person?.name ?? textOf(attributes[key]);
      // Here the job's own number goes first, then the person's mobile, then their phone.
      const mobile = textOf(attributes[`${key}_mobile`]) ?? textOf(person?.attributes?.mobile) ?? person?.phone;
      return name ? [{ slot, name, mobile, personId: person?._id }] : [];
    });
  },
} satisfies Partial<Answers<typeof entitiesCalls>>;

/**
 * Attributes can hold anything, so whatever isn't text, or is blank, counts as missing. Text comes
 * back as it is, untrimmed.
 */
export const textOf = (value: unknown): string | undefined =>
  typeof value === "string" && value.trim() ? value : undefined;

export const addressOf = (place?: StoredEntity) => textOf(place?.attributes?.address);

/**
 * A job without a stage is open.
 */
const isOpen = ({ stage = "" }: StoredEntity) => stage !== "paid" && stage !== "lost";

export const customerOf = ({ parentId }: StoredEntity, { see }: Visit) =>
  parentId ? see(entities, parentId) : undefined;

/**
 * on_hold is accepted both as a boolean and as the text "true".
 */
export const codeParts = ({ number, stage, status, attributes = {} }: StoredEntity): JobCodeParts => ({
  number,
  stage,
  status,
  quoteNumber: textOf(attributes.quote_number),
  onHold: attributes.on_hold === true || attributes.on_hold === "true",
});

/** A sheet or a message keeps the letters of the stage in which it was written: "JP1040" is still job 1040. */
export const withoutLetters = (text: string): string => text.replace(/\b[a-z]{1,2}\s?(?=\d{2})/gi, "");

/** Whether a job has these words in its number, its name or its customer's. */
export const isCalled = (search: string, job: StoredEntity, visit: Visit): boolean =>
  matches(
    withoutLetters(search),
    job.number,
    textOf(job.attributes?.quote_number),
    job.name,
    customerOf(job, visit)?.name,
  );

/** Once all of its dates are ticked off, a job is filed under the day on which the last one was. */
function lastDone(job: StoredEntity, visit: Visit): Pick<JobCard, "date" | "dateLabel" | "canBeOverdue"> {
  // The day on which a date was ticked off counts before the day it was planned for, which is used
  // only when no time of ticking is kept. Dates still to be done are dropped.
  const days = datesOf(job, visit).flatMap(({ done, doneAt, day }) =>
    done ? (doneAt ? dayOf(new Date(doneAt)) : day) : [],
  );
  // Sorts the days as text, which is their order in time as long as they are written year first:
  // "2026-03-09" comes before "2026-03-10". Without any there is no date to show.
  const last = days.sort().at(-1);
  return last ? { date: instantOf(last), dateLabel: "Done", canBeOverdue: false } : {};
}

/**
 * The value is left undefined for roles that don't see prices, and the site address on the job
 * goes before the venue's. lastDone is asked only if filedUnder has no date for the job.
 */
function cardOf(job: StoredEntity, visit: Visit): JobCard {
  const { attributes = {} } = job;
  const customer = customerOf(job, visit);
  const date = filedUnder(job, visit);
  return {
    ...codeParts(job),
    _id: job._id,
    name: job.name,
    customer: customer && { name: customer.name },
    value: visit.role.prices ? worthOf(job, visit) : undefined,
    ...(date ? { date: date.at, dateKey: date.key, dateLabel: date.label } : lastDone(job, visit)),
    site: textOf(attributes.site_address) ?? addressOf(job.venueId ? visit.see(entities, job.venueId) : undefined),
    lastActivityAt: job.changedAt,
  };
}

/**
 * A line without a total adds 0, and a total kept as text is turned into a number: 1166.4, none
 * and "50" come to 1216.4.
 */
export const worthOf = ({ _id }: StoredEntity, visit: Visit) =>
  activeLinesOf(_id, visit).reduce((total, { attributes }) => total + Number(attributes?.line_total ?? 0), 0);

/** The jobs at a venue or in a zone, the latest first. */
export const jobsAt = (place: { venueId: string } | { zoneId: string }, visit: Visit): PlaceJob[] =>
  visit
    .list(entities, place)
    .map((job) => ({
      ...codeParts(job),
      _id: job._id,
      name: job.name,
      customer: customerOf(job, visit)?.name,
      zone: job.zoneId ? visit.see(entities, job.zoneId)?.name : undefined,
      when: dateOf(job, visit)?.at,
    }))
    .sort((a, b) => (b.when ?? 0) - (a.when ?? 0));
