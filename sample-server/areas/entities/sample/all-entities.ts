/*
 * Puts the sample's records into one flat list: companies, people, venues, groups, and then each
 * job followed by its own lines and parts. Records point to each other by id alone, so toEntity
 * turns the short keys of a job into full ids, such as "oakandash" into "company-oakandash". Dates
 * are written as offsets in days and become real ones through the business's clock.
 */
import { type Business, once } from "../../../engine/business";
import type { StoredEntity } from "../rows";
import { sampleCompanies, sampleGroups } from "./companies";
import { linesOf, sampleJobs } from "./lines";
import { samplePeople } from "./people";
import type { SampleJob } from "./sample-job";
import { sampleVenues } from "./venues";

/** Jobs with their lines and parts, contacts, venues with their zones, and groups. */
export const sampleEntities = once((business): StoredEntity[] => [
  ...sampleCompanies(business),
  ...samplePeople(business),
  ...sampleVenues(business),
  ...sampleGroups(business),
  ...sampleJobs(business).flatMap((job) => [toEntity(business, job), ...linesOf(business, job)]),
]);

/** Dates without a time are kept as nine in the morning, as the app saves them. */
const DAY_STARTS = "09:00";

function toEntity({ at, past, day: dayAt }: Business, job: SampleJob): StoredEntity {
  const daysAgo = (days: number) => past(-days, days ? "14:20" : "08:20");
  // A job that doesn't say how long it has been quiet gets 0 to 5 days from its number: 1042 % 6
  // is 4, so job 1042 last changed four days ago.
  const changedAt = daysAgo(job.quietFor ?? (job.number ?? 0) % 6);
  // Compared with undefined because an offset of 0 is a real date.
  const day = (offset?: number) => (offset === undefined ? undefined : at(offset, DAY_STARTS));
  // The job's own attributes come last, so they win over the dates worked out above them.
  return {
    _id: job.id,
    kind: "project",
    name: job.name,
    number: job.number,
    stage: job.stage,
    status: job.status,
    notes: job.notes,
    parentId: job.customer && `company-${job.customer}`,
    venueId: job.venue && `venue-${job.venue}`,
    zoneId: job.zone && `zone-${job.zone}`,
    attributes: {
      due_date: day(job.due),
      install_date: day(job.install),
      event_date: day(job.event),
      delivery_date: day(job.delivery),
      artwork_due_date: day(job.artworkDue),
      site_visit_at: job.siteVisit && at(job.siteVisit, "13:30"),
      crane_days: job.craneDays?.map((offset) => ({ day: dayAt(offset), from: "06:00", to: "10:00" })),
      ...job.attributes,
    },
    askedAt: job.asked ? daysAgo(job.asked) : changedAt,
    changedAt,
  };
}
