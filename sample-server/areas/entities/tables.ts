import type { MyRole } from "../../../src/records/access";
import type { Edge, Entity, FiledFile, ThreadSummary } from "../../../src/records/entities";
import type { MailedFile } from "../../../src/records/files";
import { isLiveLine } from "../../../src/records/lines";
import { isMoneyKey } from "../../../src/records/money-keys";
import type { ClockTime, Instant } from "../../../src/records/time";
import type { VanAddress, VenueContact } from "../../../src/records/venues";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";
import { sampleFiledFiles, sampleThreads } from "../inbox/sample";
import { mayOpen } from "../orgs/staff";
import { ATTRIBUTE_DEFS } from "./attribute-defs";
import { sampleEntities } from "./sample/all-entities";
import { sampleLinks } from "./sample/people";

/** Putting a line up. It is done on the job's next install day, unless it was put on another or at a time of its own. */
export interface InstallStep {
  id: string;
  name: string;
  dayId?: string;
  from?: ClockTime;
  to?: ClockTime;
}

/** A record as the business keeps it, with where it belongs. */
export interface StoredEntity extends Entity {
  /** What it stands under: a job's customer, a line's job, a part's line, a zone's venue. */
  parentId?: string;
  /** Where a job is. */
  venueId?: string;
  zoneId?: string;
  /** Where the van goes, for a venue or a zone. */
  vanAddresses?: VanAddress[];
  /** Whom to ask at a venue. */
  contacts?: (VenueContact & { id: string })[];
  /** The companies or people of a group. */
  memberIds?: string[];
  /** Of a line. */
  installSteps?: InstallStep[];
  changedAt: Instant;
}

/** Jobs, lines, contacts, places and groups. */
export const entities = table<StoredEntity>("record", sampleEntities, (entity, { role }) => {
  const hides = hiddenKeys(role, entity.kind);
  const kept = Object.entries(entity.attributes ?? {}).filter(([key]) => !hides(key));
  return { ...entity, attributes: Object.fromEntries(kept) };
});

/** The lines that are still on a job, or the parts that are still on a line. */
export const liveLinesOf = (parentId: string, { list }: Pick<Visit, "list">): StoredEntity[] =>
  list(entities, { parentId, kind: "item" }).filter(isLiveLine);

export interface StoredLink extends Edge {
  fromId: string;
  toId: string;
}

export const links = table<StoredLink>("link", sampleLinks);

/** E-mail conversations and files from mailboxes, with the records that they are filed on. */
export interface StoredThread extends ThreadSummary {
  /** A key of `THREAD_STATES`. */
  state: string;
  filedOn: string[];
}
export interface StoredFiledFile extends FiledFile, MailedFile {
  filedOn: string;
}

export const threads = table<StoredThread>("thread", sampleThreads, (thread, { role }) =>
  mayOpen(role, "inbox") ? thread : undefined,
);
export const filedFiles = table<StoredFiledFile>("file", sampleFiledFiles, (file, { role }) =>
  role.jobFiles ? file : undefined,
);

const OFFICE_DATES = ["created_at", "job_date", "due_date", "joblist_due_date"];

/** The attributes of a line behind each field that a role may or may not see. */
const LINE_FIELDS: Record<string, string[]> = {
  description: ["specification"],
  quantity: ["quantity"],
  width: ["width_mm"],
  height: ["height_mm"],
  material: ["material", "material_key", "material_type_id", "material_options", "supplier_item_id"],
  product: ["product_id", "product_name", "variant", "variant_label"],
};

export function hiddenKeys(role: MyRole, kind: Entity["kind"]): (key: string) => boolean {
  const names = new Set(role.officeDates === false ? OFFICE_DATES : []);
  if (kind === "item" && role.itemFields) {
    for (const [field, keys] of Object.entries(LINE_FIELDS))
      if (!role.itemFields.includes(field)) for (const key of keys) names.add(key);
  }
  return (key) => names.has(key) || (!role.prices && isMoneyKey(key, ATTRIBUTE_DEFS[kind]));
}

/** The record as the app gets it, without what only the business's own records need. */
export function asSent(entity: StoredEntity): Entity {
  const { parentId, venueId, zoneId, vanAddresses, contacts, memberIds, installSteps, changedAt, ...sent } = entity;
  return sent;
}
