import type { Instant } from "./time";

export type EntityKind = "project" | "item" | "company" | "person" | "venue" | "zone" | "group";

/** The open fields of a record: keys are lower case with underscores and carry their unit. */
export type EntityAttributes = Record<string, unknown>;

/** One record of the business: a job (kind "project"), a line or part ("item"), a contact, a place or a group. */
export interface Entity {
  _id: string;
  kind: EntityKind;
  name: string;
  /** Jobs only, and only once the job has a number. */
  number?: number;
  /** A job's stage (`JOB_STAGES`), or a line's older stage word. */
  stage?: string;
  /** Lines only: a key of `PHASES`. */
  phase?: string;
  /** "archived", or live. */
  status?: string;
  notes?: string;
  tags?: string[];
  phone?: string;
  email?: string;
  domain?: string;
  attributes?: EntityAttributes;
}

const EDGE_KINDS = ["works_at", "belongs_to", "end_client", "bill_to"] as const;
export type EdgeKind = (typeof EDGE_KINDS)[number];

/** The link from a job to the company that pays for it. */
export const PAYER_EDGE: EdgeKind = "bill_to";

export interface Edge {
  _id: string;
  kind: EdgeKind;
}

/** A record linked to the one that was asked for; the direction is seen from that one. */
export interface RelatedEntity {
  direction: "in" | "out";
  edge: Edge;
  entity: Entity;
}

/** What a record points at by such a link: the job that a line is on, the company that pays for a job. */
export const linkedTo = (related: readonly RelatedEntity[], link: string, kind: Entity["kind"]): Entity | undefined =>
  related.find(({ direction, edge, entity }) => direction === "out" && edge.kind === link && entity.kind === kind)
    ?.entity;

const ATTRIBUTE_TYPES = [
  "money",
  "date",
  "datetime",
  "dates",
  "text",
  "longtext",
  "url",
  "email",
  "phone",
  "address",
] as const;
export type AttributeType = (typeof ATTRIBUTE_TYPES)[number];

/** How one attribute key is named and shown. The order of a list of these is the order on screen. */
export interface AttributeDef {
  key: string;
  label: string;
  type?: AttributeType;
}

/** A line or part by its name. */
export interface PartRef {
  _id: string;
  name: string;
}

/** An e-mail conversation filed on a record. */
export interface ThreadSummary {
  _id: string;
  subject: string;
  summary?: string;
  lastMessageAt: Instant;
}

/** A file that was filed on a record from a mailbox or a shared drive. */
export interface FiledFile {
  _id: string;
  name: string;
  _creationTime: Instant;
}

/** One entry of a record's history. */
export interface JobChange {
  _id: string;
  summary: string;
  at: Instant;
  actorRef: { name?: string };
}

/** A record with everything around it. */
export interface EntityDetail {
  entity: Entity;
  /** A job's customer. */
  parent?: Entity;
  related: RelatedEntity[];
  threads: ThreadSummary[];
  /** A job's lines, or a line's parts; archived ones stand among them. */
  items: Entity[];
  /** A job's live parts, by their line. There may be no more of them than their names. */
  parts?: Record<string, (PartRef & Pick<Entity, "attributes">)[]>;
  /** The line of a part. */
  partOf?: PartRef;
  attributeDefs?: AttributeDef[];
  files: FiledFile[];
  timeline: JobChange[];
}
