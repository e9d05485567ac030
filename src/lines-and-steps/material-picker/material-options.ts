import {
  cleanChoice,
  defaultChoice,
  fitsOptions,
  type MaterialPick,
  NO_MATERIAL,
  sizeKeyOf,
  typePick,
  valueLabel,
} from "@/records/material-picks";
import type { CatalogueMaterial, MaterialAxis, MaterialBasis, MaterialType } from "@/records/materials";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { joined } from "@/words/joined";

/** An entry of the material chooser, and what choosing it makes of the pick. */
interface MaterialOption extends ChooserOption {
  pick: MaterialPick;
}

export const BASIS_WORDS: Record<MaterialBasis, string> = { sheet: "Sheets", roll: "Rolls", each: "Each" };

/** The business's materials and the other names that they go by; common materials while it has none of its own. */
export function materialOptions(
  current: MaterialPick,
  types: readonly MaterialType[],
  catalogue: readonly CatalogueMaterial[],
): MaterialOption[] {
  const none: MaterialOption = { key: "none", label: "No material", destructive: true, pick: NO_MATERIAL };
  const offered = types.filter(({ archived }) => !archived);
  const listed = offered.length
    ? [...offered.map((type) => typeOption(type, current)), ...offered.flatMap(nameOptions)]
    : catalogue.map((material) => catalogueOption(material, current));
  return current.text || current.typeId ? [none, ...listed] : listed;
}

function typeOption(type: MaterialType, current: MaterialPick): MaterialOption {
  const isCurrent = type._id === current.typeId;
  return {
    key: `type:${type._id}`,
    label: type.name,
    subtitle: joined([type.category, BASIS_WORDS[type.basis]]),
    keywords: [
      ...(type.names ?? []).map(({ name }) => name),
      ...type.items.flatMap(({ archived, code, description }) => (archived ? [] : [code ?? "", description])),
    ].filter(Boolean),
    current: isCurrent,
    // What a material has in common with the one before is kept.
    pick: isCurrent ? current : typePick(type, defaultChoice(type, current.options ?? {})),
  };
}

const nameOptions = (type: MaterialType): MaterialOption[] =>
  (type.names ?? []).map(({ name, options }, index) => ({
    key: `name:${type._id}:${index}`,
    label: name,
    subtitle: type.name,
    pick: typePick(type, defaultChoice(type, cleanChoice(type, options))),
  }));

const catalogueOption = (
  { key, name, nickname, family }: CatalogueMaterial,
  current: MaterialPick,
): MaterialOption => ({
  key: `cat:${key}`,
  label: name,
  subtitle: nickname ?? family,
  current: key === current.key,
  pick: { ...NO_MATERIAL, text: name, key },
});

/** Leaves a size to the server. */
const AUTO = "__auto";

/** The values of one axis of the picked material; its size may also be the cheapest for the pieces. */
export function axisOptions(current: MaterialPick, type: MaterialType, axis: MaterialAxis): ChooserOption[] {
  const chosen = cleanChoice(type, current.options)[axis.key];
  const values = axis.values.map((value) => ({
    key: value,
    label: valueLabel(axis, value),
    current: value === chosen,
  }));
  if (axis.key !== sizeKeyOf(type)) return values;
  return [{ key: AUTO, label: "Auto", subtitle: "The cheapest size for the pieces", current: !chosen }, ...values];
}

/** The pick in another variant. It keeps its supplier's item while that is one of those. */
export function withOption(current: MaterialPick, type: MaterialType, { key }: MaterialAxis, value: string) {
  const { [key]: _before, ...others } = cleanChoice(type, current.options);
  const options = value === AUTO ? others : { ...others, [key]: value };
  const item = type.items.find(({ _id }) => _id === current.supplierItemId);
  return typePick(type, options, item && fitsOptions(item, options) ? item._id : null);
}
