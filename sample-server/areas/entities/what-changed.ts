import { isDeepStrictEqual } from "node:util";
import { ATTRIBUTE_DEFS } from "./attribute-defs";
import type { StoredEntity } from "./rows";

/** What people call the attributes that have another name here. */
const CALLED: Record<string, string> = {
  width_mm: "width",
  height_mm: "height",
  sided: "printed sides",
  item_code: "ID",
  fill_skip: "whether it is a product",
  install_contact_1: "install contact",
  install_contact_2: "second contact",
};

/** Attributes that only say another one exactly, and are told as that one. */
const PART_OF: Record<string, string> = {
  material_key: "material",
  material_type_id: "material",
  material_options: "material",
  supplier_item_id: "material",
  price_note: "price_source",
  supplier_item_used: "price_source",
  material_options_used: "price_source",
  install_contact_1_id: "install_contact_1",
  install_contact_1_mobile: "install_contact_1",
  install_contact_2_id: "install_contact_2",
  install_contact_2_mobile: "install_contact_2",
};

/** What changed in the words of the history: "Changed Reference to Shopfront 2". What was sent as it was isn't told. */
export function whatChanged(old: StoredEntity, changes: Record<string, unknown>): string {
  const { kind, name } = old;
  const was: Record<string, unknown> = { ...old.attributes, ...old };
  const changed = Object.entries(changes).filter(([key, value]) => !isDeepStrictEqual(was[key] ?? null, value));
  const isToldAlready = (key: string) => changed.some(([other]) => other === PART_OF[key]);
  const words = changed.flatMap(([key, value]) => {
    if (isToldAlready(key)) return [];
    const whole = PART_OF[key] ?? key;
    const label =
      ATTRIBUTE_DEFS[kind]?.find((def) => def.key === whole)?.label ?? CALLED[whole] ?? whole.replaceAll("_", " ");
    if (whole !== key) return `changed ${label}`;
    if (value === null || value === "") return `cleared ${label}`;
    const isShort = typeof value === "string" && value.length < 60;
    return isShort ? `changed ${label} to ${value.replaceAll("_", " ")}` : `changed ${label}`;
  });
  const all = [...new Set(words)].join(", ");
  return `${all.charAt(0).toUpperCase()}${all.slice(1)}${kind === "item" ? ` on ${name}` : ""}`;
}
