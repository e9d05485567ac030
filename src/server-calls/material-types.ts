import type { MaterialBasis, MaterialType } from "@/records/materials";
import { answers, flag, listOf, mutation, nullable, number, oneOf, optional, query, text } from "./call";

export const materialTypesCalls = {
  /** Each with its supplier items. */
  "materialTypes:list": query({}, answers<MaterialType[]>()),
  "materialTypes:get": query({ typeId: text }, answers<MaterialType | null>()),
  /** Makes a new one without a `typeId`, else changes what is named. */
  "materialTypes:saveType": mutation({
    typeId: optional(text),
    name: optional(nullable(text)),
    basis: optional(oneOf<MaterialBasis>("sheet", "roll", "each")),
    category: optional(nullable(text)),
    customerName: optional(nullable(text)),
    customerOptions: optional(listOf(text)),
    notes: optional(nullable(text)),
  }),
  /** Changes an item, or adds one to a type. A text that is left out is cleared. */
  "materialTypes:saveItem": mutation({
    itemId: optional(text),
    typeId: optional(text),
    description: text,
    supplierName: optional(text),
    /** The server looks for the supplier by that name. */
    matchSupplier: flag,
    code: optional(text),
    unit: optional(text),
    packQty: optional(text),
    stockNumber: nullable(text),
    stockOnHand: nullable(number),
    notes: optional(text),
    costEach: optional(number),
    costSqm: optional(number),
    sellPrice: optional(number),
  }),
  "materialTypes:setArchived": mutation({ kind: oneOf("type", "item"), id: text, archived: flag }),
};
