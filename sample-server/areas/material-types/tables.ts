import { table } from "../../engine/table";
import type { StoredItem, StoredType } from "./rows";
import { sampleItems, sampleTypes } from "./sample";

/** Materials as the business names them. */
export const materialTypes = table<StoredType>("material", sampleTypes);

/** What suppliers sell as a material. Those who may not see prices don't see what it costs either. */
export const supplierItems = table<StoredItem>("supplier-item", sampleItems, (item, { role }) => {
  const { costEach: _costEach, costSqm: _costSqm, sellPrice: _sellPrice, ...rest } = item;
  return role.prices ? item : rest;
});
