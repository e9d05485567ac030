import { screen } from "expo-router/testing-library";
import { alerts, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { products } from "../../../sample-server/areas/products/tables";

const business = sampleBusiness();
const banner = () => business.server.store.find(products, "product-banner");
const BANNER = "/jobs/save-to-product?lineId=line-1042-13";

test("what is ticked of a line goes onto its product", async () => {
  await business.signIn("office");
  await open(BANNER);
  await tap(/^Size: 4000 × 1000 mm/);
  expect(screen.getByLabelText("Save to Banner, 3 m")).toBeDisabled();
  await tap(/^Size: 4000 × 1000 mm/);
  await tap(/^Name: Banner/);
  await tap("Save to Banner, 3 m");
  expect(screen.getByLabelText(/^Size: 4000 × 1000 mm/)).toBeVisible();
  expect(alerts()).toEqual([["Saved to Banner", "Size, name. Undo on the website takes it back."]]);
  expect(banner()).toMatchObject({ name: "Banner", flow: { makes: { width_mm: 4000 } } });
});

test("a line that a colleague has made like its product isn't said to be saved to it", async () => {
  await business.signIn("office");
  await open(BANNER);
  const { attributes } = business.server.store.find(entities, "line-1042-13") ?? {};
  const { width_mm } = banner()?.flow?.makes ?? {};
  business.faults.set({ fail: "drop before saving", delay: 1000, paths: ["products:saveLineToProduct"] });
  await tap("Save to Banner, 3 m");
  business.colleague(({ patch }) => patch(entities, "line-1042-13", { attributes: { ...attributes, width_mm } }));
  await settle(5000);
  expect(business.calls("products:saveLineToProduct")).toHaveLength(1);
  expect(alerts().map(([title]) => title)).toEqual(["That may not have saved"]);
});

test("other lines being quoted take it, too, but for what was set on them by hand", async () => {
  await business.signIn("office");
  const line = business.server.store.find(entities, "line-1042-13");
  const copy = (name: string, width_mm: number) => ({
    ...line,
    _id: undefined,
    kind: "item" as const,
    name,
    changedAt: 0,
    attributes: { ...line?.attributes, width_mm },
  });
  business.colleague(({ add, patch }) => {
    patch(entities, "job-1042", { stage: "quoting" });
    add(entities, copy("As it comes", 3000));
    add(entities, copy("Narrow", 2000));
  });
  await open(BANNER);
  expect(screen.getByText(/As it comes \(this job\), Narrow \(this job\)/)).toBeVisible();
  await tap(/^Bring them up to date too/);
  user.answers = ["Done"];
  await tap("Save to Banner, 3 m");
  const widthOf = (name: string) => business.server.store.list(entities, { name })[0]?.attributes?.width_mm;
  expect([widthOf("As it comes"), widthOf("Narrow")]).toEqual([4000, 2000]);
});

test("a line that is behind its product, or has none, offers nothing to save", async () => {
  await business.signIn("office");
  await open("/jobs/save-to-product?lineId=line-1042-5");
  expect(screen.getByText(/^A-frame was changed after this line was added/)).toBeVisible();
  expect(screen.queryByLabelText(/^Save to/)).toBeNull();
});

test("a line without a product says so, and there is nothing to try again", async () => {
  await business.signIn("printer");
  await open("/jobs/save-to-product?lineId=line-1042-3");
  expect(screen.getByText("This line isn't made from a product that can be changed from here.")).toBeVisible();
  expect(screen.queryByLabelText("Try again")).toBeNull();
});
