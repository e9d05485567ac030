import type { Business } from "../../engine/business";
import type { StoredUse } from "./rows";

/** What last week's prints have used: some told by the floor, some only planned. */
export const sampleUses = ({ at }: Business): StoredUse[] => [
  {
    _id: "material-use-1",
    stepId: "step-1042-12-3",
    material_type_id: "material-removable-vinyl",
    supplier_item_id: "item-removable-vinyl-1",
    qty: 3.8,
    unit: "sqm",
    waste: 0.4,
    batch: "roll 3, lot 24A",
    source: "floor",
    by: "printer",
    at: at(-1, "15:30"),
  },
  {
    _id: "material-use-2",
    stepId: "step-1043-1-3",
    material_type_id: "material-wall-vinyl",
    qty: 43.7,
    unit: "sqm",
    source: "estimate",
    by: "printer",
    at: at(-2, "11:00"),
  },
];
