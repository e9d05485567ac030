import type { MyRole } from "../../../src/records/access";
import type { Entity } from "../../../src/records/entities";
import { isCancelled, isLiveLine } from "../../../src/records/lines";
import { isMoneyKey } from "../../../src/records/money-keys";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";
import { ATTRIBUTE_DEFS } from "./attribute-defs";
import type { StoredEntity, StoredLink } from "./rows";
import { sampleEntities } from "./sample/all-entities";
import { sampleLinks } from "./sample/people";

/** Jobs, lines, contacts, places and groups. */
export const entities = table<StoredEntity>("record", sampleEntities, (entity, { role }) => {
  const hides = hiddenKeys(role, entity.kind);
  const kept = Object.entries(entity.attributes ?? {}).filter(([key]) => !hides(key));
  return { ...entity, attributes: Object.fromEntries(kept) };
});

/** The lines that are still on a job, or the parts that are still on a line. */
export const liveLinesOf = (parentId: string, { list }: Pick<Visit, "list">): StoredEntity[] =>
  list(entities, { parentId, kind: "item" }).filter(isLiveLine);

/** Tells what is done for the customer, or lent to them, from what is made. */
export const isService = ({ attributes }: Pick<StoredEntity, "attributes">): boolean =>
  ["service", "hire"].includes(String(attributes?.item_type));

/** Those that still count: a cancelled one stays on its job, but nobody makes it, bills it or copies it. */
export const activeLinesOf = (parentId: string, records: Pick<Visit, "list">): StoredEntity[] =>
  liveLinesOf(parentId, records).filter((line) => !isCancelled(line));

/** The lines that something is made for. */
export const linesToMake = (jobId: string, records: Pick<Visit, "list">): StoredEntity[] =>
  activeLinesOf(jobId, records).filter((line) => !isService(line));

export const links = table<StoredLink>("link", sampleLinks);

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
