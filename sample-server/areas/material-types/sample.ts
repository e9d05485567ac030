/*
 * Turns the short sample lists into the rows that fill the material and supplier item tables, and
 * into whole materials for use before those tables exist. Types and items are built separately and
 * meet through the id made from the material's key.
 */
import { choiceName } from "../../../src/records/material-picks";
import type { MaterialType } from "../../../src/records/materials";
import type { StoredItem, StoredType } from "./rows";
import { SUPPLIERS } from "./sample-material";
import { SAMPLE_PIECES } from "./sample-pieces";
import { SAMPLE_ROLLS } from "./sample-rolls";
import { SAMPLE_SHEETS } from "./sample-sheets";

/**
 * The order counts: the index here goes into codes and stock numbers. Corflute has index 1, so its
 * first item becomes TR-4110 with stock number 2.1.
 */
const MATERIALS = [...SAMPLE_SHEETS, ...SAMPLE_ROLLS, ...SAMPLE_PIECES];

const typeId = (key: string) => `material-${key}`;

export const sampleTypes = (): StoredType[] =>
  MATERIALS.map(({ key, axes = [], items: _items, ...type }) => ({ ...type, _id: typeId(key), axes }));

/** What a sample line or product made of this has to say of it. */
export function madeOf(key: string, options: Record<string, string> = {}) {
  // Compares whole ids, so callers pass the bare key, such as "acm".
  const type = sampleTypes().find(({ _id }) => _id === typeId(key));
  // A mistyped key stops the sample from being built instead of leaving a line without its
  // material.
  if (!type) throw new Error(`There is no sample material "${key}".`);
  return { material: choiceName(type, options), material_type_id: type._id, material_options: options };
}

/** For prices that are worked out before there are any tables. */
export const sampleMaterials = (): MaterialType[] =>
  sampleTypes().map((type) => ({ ...type, items: sampleItems().filter((item) => item.typeId === type._id) }));

export const sampleItems = (): StoredItem[] =>
  MATERIALS.flatMap(({ key, name, basis, items }, index) =>
    items.map(({ from, options, stock, cost, sell, ...item }, n) => ({
      _id: `item-${key}-${n + 1}`,
      typeId: typeId(key),
      description: [name, ...Object.values(options ?? {})].join(" ").toUpperCase(),
      ...SUPPLIERS[from],
      code: `${from.slice(0, 2).toUpperCase()}-${4100 + index * 10 + n}`,
      unit: basis,
      stockNumber: `${index + 1}.${n + 1}`,
      stocked: stock ?? null,
      [basis === "each" ? "costEach" : "costSqm"]: cost,
      sellPrice: sell,
      options,
      ...item,
    })),
  );
