import { screen } from "expo-router/testing-library";
import type { ProductFromLine } from "@/records/line-products";
import { alerts, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { askAs } from "../../../sample-server/ask-as";
import { factsOf, linesToLink, madeWords } from "./product-from-line";

const business = sampleBusiness();
const lineId = "line-1042-2";

const bare: ProductFromLine = {
  lineId: "line",
  lineName: "Fascia",
  name: "Fascia",
  nameTaken: false,
  parts: [],
  steps: [],
  others: [],
  mayMake: true,
};

test("a product keeps what there is: a price of nothing counts, steps may be those of the parts", () => {
  expect(factsOf(bare)).toEqual([]);
  const parts = [
    { name: "Face", size: "900 × 600 mm", steps: ["Print", "Cut"] },
    { name: "Back", steps: ["Cut"] },
  ];
  expect(factsOf({ ...bare, price: 0, parts }).map(({ label, value }) => `${label}: ${value}`)).toEqual([
    "2 parts: Face 900 × 600 mm, Back",
    "How it's made: Print, Cut",
    "Price: $0.00 each, from this line's price",
  ]);
});

test("each line says what becomes of it, before and after", () => {
  const others = [
    { id: "a", name: "Side", quantity: 1 },
    { id: "b", name: "Rear", quantity: 3, size: "900 × 600 mm" },
  ];
  const line = { ...bare, current: { name: "Panel" }, others };
  expect(linesToLink(line).map(({ title, subtitle }) => `${title}: ${subtitle}`)).toEqual([
    "Fascia: This line. Nothing on it changes; it stops being Panel.",
    "Side: Takes its parts and steps, keeps its own size",
    "Rear × 3: Takes its parts and steps, keeps 900 × 600 mm",
  ]);
  const made = { productId: "p", productName: "Sign", linkedIds: ["a", "b"], failed: [{ name: "Top" }] };
  expect(madeWords(made, line)).toBe(
    "Fascia stays as it was. 2 other lines take its parts and steps. Top couldn't be tied to it. Undo on the website takes it back.",
  );
});

test("the office makes a product, once though the answer gets lost, and it goes on a job like the line", async () => {
  await business.signIn("office");
  const app = await open(`/jobs/make-product?lineId=${lineId}`);
  await type("Name", " Lightbox with a timer ");
  await tap(/^Description, /);
  business.faults.set({ fail: "drop after saving", paths: ["products:makeFromLine"] });
  user.answers = ["Open product"];
  await tap("Make product", 2);
  await settle(5000);
  expect(business.calls("products:makeFromLine")).toEqual([
    { lineId, name: "Lightbox with a timer", bring: { description: false }, link: [lineId] },
  ]);
  expect(alerts()).toEqual([["Made Lightbox with a timer", expect.stringMatching(/got through after all/)]]);
  expect(app.getPathname()).toBe("/products/product-new-1");

  business.faults.set();
  const { read, save } = askAs("office", business.server);
  const jobId = "job-1050";
  const [product] = (await read("products:list", { text: "with a timer", limit: 5 })).rows;
  await save("products:addToJob", { jobId, productId: product?._id, quantity: 1, parts: [] });
  const job = await read("entities:getDetail", { entityId: jobId });
  const [line] = job?.items ?? [];
  expect(line?.attributes).toMatchObject({ width_mm: 1800, line_total: 1400, price_source: "product" });
  const partsOf = job?.parts?.[line?._id ?? ""]?.map(({ name, attributes }) => [name, attributes?.material]);
  expect(partsOf).toEqual([
    ["Frame and back", "Aluminium sheet 1.6mm"],
    ["Acrylic face", "Acrylic 10mm Opal"],
    ["LED modules", "LED module Warm white"],
  ]);
});

test("a taken name has to be changed", async () => {
  await business.signIn("office");
  await open("/jobs/make-product?lineId=line-1042-3");
  expect(screen.getByText(/^There's already a product called Window vinyl/)).toBeVisible();
  expect(screen.getByLabelText("Make product")).toBeDisabled();
  await type("Name", "Window vinyl, inside");
  expect(screen.getByLabelText("Make product")).toBeEnabled();
});

test("a line that is gone says so", async () => {
  await business.signIn("office");
  await open("/jobs/make-product?lineId=line-gone");
  expect(screen.getByText("That line is gone.")).toBeVisible();
  expect(screen.queryByText("Try again")).toBeNull();
});
