import type { MaterialType } from "@/records/materials";
import type { PurchaseOrder } from "@/records/purchases";
import { type ChooserRequest, typedKey } from "@/screen-kit/choosing/chooser";
import { BLANK_LINE, pickItem, retyped } from "./pick-item";

const item = (id: string, supplierName: string, more = {}) => ({ _id: id, description: id, supplierName, ...more });
const types: MaterialType[] = [
  {
    _id: "acm",
    name: "ACM",
    basis: "sheet",
    axes: [],
    items: [item("far", "Others"), item("near", " southern ACRYLICS "), item("old", "Others", { archived: true })],
  },
  { _id: "gone", name: "Gone", basis: "each", axes: [], archived: true, items: [item("lost", "Others")] },
  {
    _id: "led",
    name: "LED",
    basis: "each",
    axes: [],
    items: [item("lamp", "X", { supplierId: "sa", costEach: 4.5, code: "L1", unit: "each" })],
  },
];
const order: PurchaseOrder = {
  _id: "po",
  reference: "PO1",
  status: "draft",
  statusLabel: "Draft",
  supplierId: "sa",
  supplierName: "Southern Acrylics",
  lines: [],
  totalExTax: 0,
};

test("the supplier's own items come first, and a picked one fills the line in", async () => {
  let offered: string[] = [];
  const choose = (key: string) => async (request: ChooserRequest) => {
    offered = ((await request.reading?.options()) ?? []).map((option) => option.key);
    return key;
  };
  const draft = { ...BLANK_LINE, quantity: "12" };
  const readTypes = async () => types;
  const line = await pickItem(draft, order, readTypes, choose("lamp"));
  expect(offered).toEqual(["near", "lamp", "far"]);
  expect(line).toMatchObject({
    description: "lamp",
    quantity: "12",
    unitCost: "4.5",
    code: "L1",
    supplierItemId: "lamp",
  });
  expect(await pickItem(line ?? draft, order, readTypes, choose(typedKey("Crane")))).toEqual({
    ...BLANK_LINE,
    description: "Crane",
    quantity: "12",
  });
  expect(retyped(line ?? draft, "Lamps")).toMatchObject({ unit: "each", unitCost: "4.5", supplierItemId: undefined });
});
