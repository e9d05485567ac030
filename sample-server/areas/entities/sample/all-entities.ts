import type { Business } from "../../../engine/business";
import type { StoredEntity } from "../rows";
import { sampleCompanies, sampleGroups } from "./companies";
import { SAMPLE_JOBS, type SampleJob } from "./jobs";
import { type LineKindKey, lineKind } from "./line-kinds";
import { manyJobs } from "./many-jobs";
import { samplePeople } from "./people";
import { sampleVenues } from "./venues";

/** Jobs with their lines and parts, contacts, venues with their zones, and groups. */
export const sampleEntities = (business: Business): StoredEntity[] => [
  ...sampleCompanies(business),
  ...samplePeople(business),
  ...sampleVenues(business),
  ...sampleGroups(business),
  ...[...SAMPLE_JOBS, ...(business.size === "large" ? manyJobs() : [])].flatMap((job) => [
    toEntity(business, job),
    ...linesOf(business, job),
  ]),
];

/** Dates without a time are kept as nine in the morning, as the app saves them. */
const DAY_STARTS = "09:00";

function toEntity({ at, day: dayAt }: Business, job: SampleJob): StoredEntity {
  const day = (offset?: number) => (offset === undefined ? undefined : at(offset, DAY_STARTS));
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
    changedAt: at(-(job.quietFor ?? (job.number ?? 0) % 6), "14:20"),
  };
}

/** Where the lines of a job in production are up to, one after another. */
const IN_PRODUCTION = [
  ...["printing", "to_check", "with_customer", "finishing", "approved"],
  ...["artwork", "changes", "ready", "to_install", "print_file"],
];
const PHASE_IN_STAGE: Record<string, string> = {
  to_invoice: "done",
  invoiced: "installed",
  paid: "delivered",
  lost: "nothing",
};

function phaseOf(job: SampleJob, place: number, isService: boolean): string | undefined {
  if (job.stage !== "in_progress") return PHASE_IN_STAGE[job.stage] ?? "artwork";
  return isService ? "nothing" : IN_PRODUCTION[((job.number ?? 0) + place) % IN_PRODUCTION.length];
}

function linesOf({ at }: Business, job: SampleJob): StoredEntity[] {
  return Object.entries(job.lines).flatMap(([key, quantity], place) => {
    const { name, price, attributes, parts = [], installs } = lineKind(key as LineKindKey);
    const { attributes: oddAttributes, ...odd } = job.oddLines?.[key as LineKindKey] ?? {};
    const _id = `${job.id.replace("job", "line")}-${place + 1}`;
    const phase = phaseOf(job, place, attributes.item_type === "service");
    const shared = { kind: "item", phase, changedAt: at(-1, "15:00") } as const;
    const line: StoredEntity = {
      ...shared,
      _id,
      name,
      parentId: job.id,
      attributes: {
        ...attributes,
        item_code: String(place + 1).padStart(2, "0"),
        quantity,
        line_order: place + 1,
        ...(price && { unit_price: price, line_total: price * quantity, price_source: "rate_card" }),
        ...oddAttributes,
      },
      installSteps: installs?.map((step, n) => ({ id: `${_id}-install-${n + 1}`, name: step })),
      ...odd,
    };
    const asPart = (part: string, n: number): StoredEntity => ({
      ...shared,
      _id: `${_id}-${n + 1}`,
      name: part,
      parentId: _id,
      attributes: { item_type: "part", quantity },
    });
    return [line, ...parts.map(asPart)];
  });
}
