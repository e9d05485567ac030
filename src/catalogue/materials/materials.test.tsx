import { screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { materialTypes, supplierItems } from "../../../sample-server/areas/material-types/tables";

const business = sampleBusiness();
const item = (id: string) => business.server.store.find(supplierItems, id);
const ITEM = "/materials/item?typeId=material-acm&itemId=item-acm-1";

test("the office finds a material by its supplier's code, and sets how customers read it", async () => {
  await business.signIn("office");
  await open("/materials");
  await type("Material, supplier or code", "TR-4102");
  await tap(/^ACM, Boards · 3 from suppliers, 17 on hand/);
  expect(screen.getByLabelText("Customers see, 3mm White Aluminium composite panel")).toBeVisible();
  await tap("Said in front of it, Thickness, Colour");
  await tap("Colour, Said. Tap to leave it out.");
  expect(screen.getByLabelText("Customers see, 3mm Aluminium composite panel")).toBeVisible();
  expect(business.server.store.find(materialTypes, "material-acm")?.customerOptions).toEqual(["thickness"]);
});

test("a number that isn't one stops the save, and a colleague's change stays", async () => {
  await business.signIn("office");
  await open(ITEM);
  await type("On hand", "1,5");
  await tap("Save");
  expect(alerts()).toEqual([["That didn't save", "“1,5” isn't a number."]]);
  expect(business.calls("materialTypes:saveItem")).toEqual([]);

  business.colleague(({ patch }) => patch(supplierItems, "item-acm-1", { notes: "Ring first", costSqm: 23 }));
  await type("On hand", "1,250");
  await tap("Save");
  expect(item("item-acm-1")).toMatchObject({ stocked: 1250, notes: "Ring first", costSqm: 23, sellPrice: 150 });
});

test("an item is added once, though its first answer got lost", async () => {
  await business.signIn("office");
  await open("/materials/material-acm");
  await tap("Add a supplier item");
  await type("Description", "ACM SHEET RED");
  business.faults.set({ fail: "drop after saving", paths: ["materialTypes:saveItem", "materialTypes:get"] });
  await tap("Save");
  await settle(5000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  business.faults.set();
  await type("On hand", "2");
  await tap("Save");
  await settle();
  const added = business.server.store.list(supplierItems, { description: "ACM SHEET RED" });
  expect(added.map(({ stocked }) => stocked)).toEqual([2]);
  expect(screen.getByLabelText("ACM SHEET RED, 2 on hand")).toBeVisible();
});

test("a supplier that was only a name is put right on the other items, too", async () => {
  const old = "Botany Trade Plastics and Signage Sundries Pty Ltd";
  await business.signIn("office");
  await open("/materials/item?typeId=material-acm&itemId=item-acm-3");
  await tap(`Supplier: ${old}`);
  await type("Supplier name", "southern");
  user.answers = ["Change all 24"];
  await tap("Southern Acrylics");
  await tap("Save");
  await settle();
  expect(alertTitles()).toEqual([`Change the 24 other supplier items that say “${old}” too?`, "Changed"]);
  for (const id of ["item-acm-3", "item-corflute-1"]) expect(item(id)?.supplierId).toBe("company-acrylics");
});

test("a printer corrects the stock of an item and leaves the price that they don't see", async () => {
  await business.signIn("printer");
  business.faults.set({ fail: 503, paths: ["pricing:mayISee"] });
  await open(ITEM);
  await settle(5000);
  // Until it is known whether the price belongs on the form, there is none.
  expect(screen.queryByLabelText("Save")).toBeNull();
  business.faults.set();
  await tap("Try again");
  for (const hidden of ["Cost each", "Archive this supplier item"]) expect(screen.queryByLabelText(hidden)).toBeNull();
});

test("an item can be corrected where the server refuses to tell who sees prices", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 404, paths: ["pricing:mayISee"] });
  await open(ITEM);
  await settle(5000);
  expect(screen.getByLabelText("Save")).toBeVisible();
});

test("no form opens for an item that is gone", async () => {
  await business.signIn("office");
  await open("/materials/item?typeId=material-acm&itemId=gone");
  expect(screen.getByText("This supplier item isn't here any more")).toBeVisible();
  expect(screen.queryByLabelText("Save")).toBeNull();
});
