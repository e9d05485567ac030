import { str } from "@/records/attributes";
import { sizeKeyOf, valueLabel } from "@/records/material-picks";
import type { MaterialAxis, MaterialType, SupplierItem } from "@/records/materials";
import { money } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** Those that the business still buys. */
export const itemsInUse = ({ items = [] }: Partial<MaterialType>): SupplierItem[] =>
  items.filter(({ archived }) => !archived);

/** What customers read: the axes that are said, each by its usual value, and the name for them. */
export function customerWords({ axes = [], customerOptions = [], customerName }: MaterialType): string {
  const said = axes.filter(({ key }) => customerOptions.includes(key));
  return joined([...said.map(usualValue), customerName], " ");
}

function usualValue(axis: MaterialAxis): string | undefined {
  const value = axis.default || axis.values?.[0];
  return value && valueLabel(axis, value);
}

/** The axes that can be said in front of the name for customers: all but the size that it is bought in. */
export const sayableAxes = (type: MaterialType): MaterialAxis[] =>
  (type.axes ?? []).filter(({ key }) => key !== sizeKeyOf(type));

export const itemTitle = ({ description, options = {} }: SupplierItem): string =>
  str(description) ?? (joined(Object.values(options), " ") || "Supplier item");

/** Who sells it, by which numbers it goes, and for those who may see prices what it costs. */
export const itemFacts = (item: SupplierItem, prices: boolean): string =>
  joined([
    item.supplierName,
    item.code,
    item.stockNumber && `Stock no. ${item.stockNumber}`,
    prices && item.costEach != null && `${money(item.costEach, true)} each`,
    prices && item.costSqm != null && `${money(item.costSqm, true)}/m²`,
  ]);

/** What a material is found by. */
export const materialTexts = ({ name, category, customerName, items = [] }: MaterialType) => [
  name,
  category,
  customerName,
  ...items.flatMap(({ description, code, stockNumber, supplierName }) => [
    description,
    code,
    stockNumber,
    supplierName,
  ]),
];
