import type { Entity, EntityAttributes } from "./entities";
import type { Day, Instant } from "./time";

/** A job's date: an instant, or a day alone. */
type JobDateValue = Instant | Day;

/** The attributes of a job that the app knows by name. Records are open: any may be missing, and others stand beside them. */
export interface JobAttributes extends EntityAttributes {
  job_reference?: string;
  customer_po?: string;
  billing_address?: string;
  /** Who quoted the job. */
  sales_manager?: string;
  contact_name?: string;
  description?: string;
  on_hold?: boolean | string;
  /** Digits. */
  quote_number?: string;
  site_address?: string;
  site?: string;
  venue?: string;
  /** Where the install happens when not at the job site. */
  install_address?: string;
  loading_dock?: string;
  install_notes?: string;
  access_notes?: string;
  install_contact_1?: string;
  install_contact_1_id?: string;
  install_contact_1_mobile?: string;
  install_contact_2?: string;
  install_contact_2_id?: string;
  install_contact_2_mobile?: string;
  /** "id" when the lines are ordered by their IDs. */
  line_sort?: string;
  due_date?: JobDateValue;
  install_date?: JobDateValue;
  event_date?: JobDateValue;
  delivery_date?: JobDateValue;
  artwork_due_date?: JobDateValue;
}

/** A job with the attributes that its page reads. */
export interface JobRecord extends Entity {
  kind: "project";
  attributes?: JobAttributes;
}

/** Imported jobs hold the word in place of the flag. */
export const isOnHold = ({ attributes }: Pick<JobRecord, "attributes">): boolean =>
  attributes?.on_hold === true || attributes?.on_hold === "true";

/** What a job's code is made from. */
export interface JobCodeParts {
  number?: number;
  quoteNumber?: string | number;
  stage?: string;
  status?: string;
  onHold?: boolean;
}

export function codeParts(job: JobRecord): JobCodeParts {
  const { number, stage, status } = job;
  return { number, stage, status, onHold: isOnHold(job) };
}

/** What the server says of a job that it has just made. */
export interface StartedJob {
  entityId: string;
  /** The assistant goes on working out its prices. */
  aiWorking?: boolean;
}

/** A job as lists and pickers show it. */
export interface JobCard extends JobCodeParts {
  _id: string;
  name: string;
  customer?: { name: string };
  /** Dollars ex GST; left out for those who may not see prices. */
  value?: number;
  /** The date that the list files the job under. */
  date?: Instant;
  /** The attribute that the date came from. */
  dateKey?: string;
  dateLabel?: string;
  site?: string;
  lastActivityAt: Instant;
  /** The server's own say on whether a past date makes the job overdue. */
  canBeOverdue?: boolean;
}

/** How `entities:jobCards` narrows the jobs where quotes have numbers of their own. */
const JOB_SCOPES = ["jobs", "quotes"] as const;
export type JobScope = (typeof JOB_SCOPES)[number];

/** Somebody on site: slot 1 meets the van, slot 2 is the second contact. */
export interface InstallContact {
  slot: 1 | 2;
  name: string;
  mobile?: string;
  /** Only when the contact is a person on file. */
  personId?: string;
}

/** Where a job is: its venue, and the part of it. */
export interface JobVenueRef {
  _id: string;
  name: string;
  address?: string;
  zone?: { _id: string; name: string };
}

/** A job as its venue or zone lists it. */
export interface PlaceJob extends JobCodeParts {
  _id: string;
  name: string;
  customer?: string;
  zone?: string;
  when?: Instant;
}

/** A job with dates in a span of days, as the calendar reads it. */
export interface DatedJob {
  _id: string;
  name: string;
  number?: number;
  stage?: string;
  status?: string;
  attributes?: JobAttributes;
  venueAddress?: string;
  parent?: { name: string };
}
