import type { MyRole } from "../../../src/records/access";
import type { Entity } from "../../../src/records/entities";
import type { LineAttributes } from "../../../src/records/lines";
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

/** The job that a line or part belongs to; any other record stands for itself. */
export const jobOf = (record: StoredEntity, records: Pick<Visit, "get">): StoredEntity =>
  record.kind === "item" && record.parentId ? jobOf(records.get(entities, record.parentId), records) : record;

export const links = table<StoredLink>("link", sampleLinks);

const OFFICE_DATES = ["created_at", "job_date", "due_date", "joblist_due_date"];

/** What of a line a role doesn't see by a field's own name; every other attribute is a field of that name. */
const LINE_FIELDS: Partial<Record<keyof LineAttributes, string>> = {
  item_code: "code",
  specification: "description",
  width_mm: "width",
  height_mm: "height",
  depth_mm: "height",
  size_caption: "height",
  material_key: "material",
  material_type_id: "material",
  material_options: "material",
  supplier_item_id: "material",
  product_id: "product",
  from_product: "product",
  product_name: "product",
  variant: "product",
  variant_label: "product",
  flow_answers: "product",
};

/** What tells everybody where a line stands and what to look out for. */
const FOR_EVERYBODY: (keyof LineAttributes)[] = [
  ...(["item_type", "line_order", "group_key"] as const),
  ...(["hold", "install_notes", "notes_for"] as const),
];

export function hiddenKeys(
  { itemFields, officeDates, prices }: MyRole,
  kind: Entity["kind"],
): (key: string) => boolean {
  const isHiddenField = (key: string) =>
    kind === "item" &&
    itemFields !== undefined &&
    !FOR_EVERYBODY.includes(key) &&
    !itemFields.includes(LINE_FIELDS[key] ?? key);
  return (key) =>
    (officeDates === false && OFFICE_DATES.includes(key)) ||
    isHiddenField(key) ||
    (!prices && isMoneyKey(key, ATTRIBUTE_DEFS[kind]));
}
