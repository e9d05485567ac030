/*
 * Reads and saves materials and the supplier items under them. Each save checks the caller's
 * rights before it opens a change. An item's supplier is given by name and stored as an id where a
 * company has that name, and its counted stock is stored with the used amount added back.
 */
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { materialTypesCalls } from "../../../src/server-calls/material-types";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import { fold } from "../../engine/search";
import type { Visit, Writer } from "../../engine/store";
import type { Row } from "../../engine/table";
import { entities } from "../entities/tables";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { usedOf } from "../usage/used-stock";
import type { StoredItem } from "./rows";
import { materialTypes, supplierItems } from "./tables";
import { allMaterials, withItems } from "./with-items";

export const materialTypesAnswers: Answers<typeof materialTypesCalls> = {
  "materialTypes:list": (_args, visit) =>
    allMaterials(visit).sort((one, other) => one.name.localeCompare(other.name, "en-AU")),

  "materialTypes:get": ({ typeId }, visit) => {
    const type = visit.see(materialTypes, typeId);
    return type ? withItems(type, visit) : null;
  },

  "materialTypes:saveType": ({ typeId, name, basis, ...texts }, visit) => {
    refuseUnlessEditsJobs(visit);
    // For a known material an omitted name is fine and null is refused; a new one needs a name
    // that isn't blank.
    if (typeId ? name === null : !name?.trim()) throw new Refusal(422, "The material needs a name.");
    const given = filled(texts);
    // An omitted name or basis stays out of members, so a patch doesn't overwrite it and a new
    // material gets the basis "sheet".
    const members = { ...given, ...(name && { name: name.trim() }), ...(basis && { basis }) };
    visit.change({ summary: `Saved the material ${name ?? ""}`.trim() }, ({ add, patch }) =>
      typeId
        ? patch(materialTypes, typeId, members)
        : add(materialTypes, { name: "", basis: "sheet", axes: [], ...members }),
    );
  },

  "materialTypes:saveItem": ({ itemId, typeId, ...item }, visit) => {
    refuseUnlessEditsJobs(visit);
    visit.change({ summary: `Saved the supplier item ${item.description}` }, (records) => {
      const old: Partial<StoredItem> & Row = itemId ? records.get(supplierItems, itemId) : { _id: "" };
      const counted = item.stockOnHand;
      // With 12 counted and 5 from usedOf, 17 is stored, and taking off the use gives 12 again.
      // The new unit replaces the old one for this sum. A count of null or undefined goes through
      // as it is.
      const stocked = counted == null ? counted : counted + usedOf({ ...old, unit: item.unit }, records);
      const members = { ...itemFrom(item, old, visit, records), stocked };
      if (itemId) records.patch(supplierItems, itemId, members);
      else records.add(supplierItems, { ...members, typeId: records.get(materialTypes, typeId ?? "")._id });
    });
  },

  "materialTypes:setArchived": ({ kind, id, archived }, visit) => {
    refuseUnlessEditsJobs(visit);
    if (!visit.role.prices) throw new Refusal(403, "Ask the office to archive this.");
    // Only the row itself gets the flag; archiving a type leaves its items unmarked.
    visit.change({ summary: archived ? "Archived a material" : "Brought a material back" }, ({ patch }) =>
      kind === "type" ? patch(materialTypes, id, { archived }) : patch(supplierItems, id, { archived }),
    );
  },
};

type GivenItem = Omit<ArgsOf<"materialTypes:saveItem">, "itemId" | "typeId">;

/** What is left out is cleared, but for the money of those who don't see it. */
function itemFrom(
  item: GivenItem,
  { supplierId }: Partial<StoredItem>,
  { role }: Visit,
  { list }: Writer,
): Omit<StoredItem, "_id" | "typeId"> {
  const { description, code, unit, packQty, notes, stockNumber, supplierName } = item;
  // Without role.prices these three keys are absent from the result, not undefined, so a patch
  // leaves the stored money alone.
  const { costEach, costSqm, sellPrice } = item;
  const named = list(entities, { kind: "company" }).filter(({ name }) => fold(name) === fold(supplierName ?? ""));
  // Several companies may have the same name, so the item's present supplier wins over the first
  // match.
  const supplier = named.find(({ _id }) => _id === supplierId) ?? named[0];
  return {
    description,
    code,
    unit,
    packQty,
    notes,
    stockNumber,
    supplierId: supplier?._id,
    supplierName: supplier ? undefined : supplierName,
    ...(role.prices && { costEach, costSqm, sellPrice }),
  };
}
