/*
 * Puts materials together with their supplier items and works out what is on hand: the stocked
 * total less what has been used, to two decimals and not below zero. 2.5 stocked and 0.75 used
 * gives 1.75; an uncounted item stays null.
 */
import type { MaterialType } from "../../../src/records/materials";
import { rounded } from "../../../src/words/counted";
import type { Visit } from "../../engine/store";
import { nameOnFile } from "../purchases/suppliers";
import { usedOf } from "../usage/used-stock";
import type { StoredType } from "./rows";
import { materialTypes, supplierItems } from "./tables";

type Reader = Pick<Visit, "list">;

/** A material with what suppliers sell as it. */
export const withItems = (type: StoredType, reader: Reader): MaterialType => ({
  ...type,
  items: reader.list(supplierItems, { typeId: type._id }).map(({ typeId: _typeId, stocked, ...item }) => ({
    ...item,
    supplierName: nameOnFile(item.supplierId, reader) ?? item.supplierName,
    stockOnHand: stocked == null ? stocked : Math.max(0, rounded(stocked - usedOf(item, reader), 2)),
  })),
});

/**
 * Lists the supplier items again for each material.
 */
export const allMaterials = (reader: Reader): MaterialType[] =>
  reader.list(materialTypes).map((type) => withItems(type, reader));
