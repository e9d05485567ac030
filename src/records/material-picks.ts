import { isNumber } from "./attributes";
import type { LineAttributes } from "./lines";
import type { MaterialAxis, MaterialType, SupplierItem } from "./materials";

type Options = Record<string, string>;

/** What a line, a part or a step is made of. A member that says nothing is null. */
export interface MaterialPick {
  typeId: string | null;
  /** The chosen value of each axis. A size that isn't there is the cheapest for the pieces. */
  options: Options | null;
  supplierItemId: string | null;
  /** The material in words. */
  text: string | null;
  /** Of a catalogue material. */
  key: string | null;
}

export const NO_MATERIAL: MaterialPick = { typeId: null, options: null, supplierItemId: null, text: null, key: null };

/** The axis that holds a size: how wide a roll is, or how large a sheet. */
const ROLL_WIDTH = "width";
const SHEET_SIZE = "size";
const SIZE_KEYS: Partial<Record<MaterialType["basis"], string>> = { roll: ROLL_WIDTH, sheet: SHEET_SIZE };

/** The axis that holds a material's size, which may be left to the server. */
export const sizeKeyOf = ({ basis }: MaterialType): string | undefined => SIZE_KEYS[basis];

/** "3mm", or the value as it is. */
export const valueLabel = ({ unit }: Pick<MaterialAxis, "unit">, value: string): string =>
  unit && /^\d+(\.\d+)?$/.test(value) ? value + unit : value;

/** The options that are axes of the type, as texts. */
export function cleanChoice({ axes }: MaterialType, options?: Record<string, unknown> | null): Options {
  const kept = axes.flatMap(({ key }): [string, string][] => {
    const value = options?.[key];
    const text = isNumber(value) ? String(value) : value;
    return typeof text === "string" && text.trim() ? [[key, text.trim()]] : [];
  });
  return Object.fromEntries(kept);
}

/** "ACM 3mm White". */
export const choiceName = ({ name, axes }: Pick<MaterialType, "name" | "axes">, options: Options): string =>
  [name, ...axes.flatMap((axis) => (options[axis.key] ? valueLabel(axis, options[axis.key] ?? "") : []))].join(" ");

/** The values that a type starts with: those wished for that it has, then its own. Its size stays open. */
export function defaultChoice(type: MaterialType, wished: Options = {}): Options {
  const preferred = type.items.find((item) => item.preferred && !item.archived)?.options ?? {};
  const chosen = type.axes.flatMap(({ key, values, default: usual }): [string, string][] => {
    const offered = (value?: string) => (value !== undefined && values.includes(value) ? value : undefined);
    const own = offered(wished[key]) ?? offered(usual);
    const value = own ?? (key === sizeKeyOf(type) ? undefined : (offered(preferred[key]) ?? values[0]));
    return value === undefined ? [] : [[key, value]];
  });
  return Object.fromEntries(chosen);
}

/** A pick of a type with these options. */
export const typePick = (type: MaterialType, options: Options, supplierItemId: string | null = null): MaterialPick => ({
  typeId: type._id,
  options,
  supplierItemId,
  text: choiceName(type, options),
  key: null,
});

const filled = (value: unknown): string | null => (typeof value === "string" && value ? value : null);

/** What a line says that it is made of. */
export const pickOf = ({
  material,
  material_key,
  material_type_id,
  material_options,
  supplier_item_id,
}: LineAttributes): MaterialPick => ({
  text: typeof material === "string" && material.trim() ? material : null,
  key: filled(material_key),
  typeId: filled(material_type_id),
  options: typeof material_options === "object" ? material_options : null,
  supplierItemId: filled(supplier_item_id),
});

/** What writes a pick onto a line; it clears what the material before has left. */
export const attributesOf = ({ text, key, typeId, options, supplierItemId }: MaterialPick) => ({
  material: text,
  material_key: key,
  material_type_id: typeId,
  material_options: options,
  supplier_item_id: supplierItemId,
});

const same = (one = "", other = "") => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Whether a supplier item is a variant that these options allow. */
export const fitsOptions = ({ options = {} }: Pick<SupplierItem, "options">, chosen: Options): boolean =>
  Object.entries(options).every(([key, value]) => !value || !chosen[key] || same(value, chosen[key]));

const signature = (options: Options | null): string =>
  Object.entries(options ?? {})
    .filter(([, value]) => typeof value === "string" && value.trim())
    .map(([key, value]) => `${key}=${value.trim().toLowerCase()}`)
    .sort()
    .join("&");

/** Another type, another supplier's item or another variant, whatever the words say. */
export const materialChanged = (one: MaterialPick, other: MaterialPick): boolean =>
  one.typeId !== other.typeId ||
  one.supplierItemId !== other.supplierItemId ||
  signature(one.options) !== signature(other.options);

export const samePick = (one: MaterialPick, other: MaterialPick): boolean =>
  !materialChanged(one, other) && one.key === other.key && (one.text ?? "").trim() === (other.text ?? "").trim();

export const pricedFromMaterial = ({ material_type_id, price_source }: LineAttributes): boolean =>
  typeof material_type_id === "string" && price_source === "material";
