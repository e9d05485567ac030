import { fireEvent, screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { products } from "../../../sample-server/areas/products/tables";

const business = sampleBusiness();
const stored = (key: string) => business.server.store.find(products, `product-${key}`);
const named = (name: string) => business.server.store.list(products, { name });

test("products are found in and out of folders, and moved between them", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["products:list"] });
  await open("/products");
  await settle(5000);
  business.faults.set();
  await tap("Try again");
  expect(screen.getByLabelText("Folder Christmas, 0 products")).toBeVisible();
  expect(screen.getByLabelText(/^Crane banner, \$680\.00/)).toBeVisible();

  await type("Search products", "pull-up");
  await settle(300);
  expect(screen.queryByLabelText(/^Folder /)).toBeNull();
  fireEvent(screen.getByLabelText(/^Pull-up banner, in Events/), "longPress");
  await settle();
  await tap("Christmas, 0 products");
  expect(stored("pull-up")?.folder).toBe("Christmas");
  expect(screen.getByLabelText(/^Pull-up banner, in Christmas/)).toBeVisible();

  await type("Search products", "zebra");
  await settle(300);
  expect(screen.getByText("No products match that")).toBeVisible();
});

test("on slow signal the next product is moved while the last one is still on its way", async () => {
  await business.signIn("office");
  await open("/products");
  await type("Search products", "banner");
  await settle(300);
  business.faults.set({ delay: 4_000, paths: ["folders:move"] });
  for (const name of [/^Crane banner/, /^Pull-up banner/]) {
    fireEvent(screen.getByLabelText(name), "longPress");
    await settle();
    await tap("Christmas, 0 products");
  }
  await settle(4_000);
  expect(screen.getAllByLabelText(/, in Christmas/)).toHaveLength(2);
});

test("a new product is added once, also when the answer gets lost", async () => {
  await business.signIn("office");
  await open("/products");
  await tap("New product");
  business.faults.set({ fail: "empty after saving", paths: ["products:save"] });
  await type("What is it called?", "Flag");
  await tap("Save");
  await settle(1000);
  expect(alerts()).toEqual([]);
  expect(screen.getByLabelText("Search products")).toBeVisible();
  expect(named("Flag")).toHaveLength(1);
});

test("a change of the price leaves alone what somebody else has changed meanwhile", async () => {
  await business.signIn("office");
  await open("/products/product-fascia");
  await tap("Price, $1,480.00 ex GST");
  business.colleague(({ patch }) => patch(products, "product-fascia", { description: "Folded by hand" }));
  await type("Price each, ex GST", "1500");
  await tap("Save");
  await settle();
  expect(stored("fascia")).toMatchObject({ price: 1500, description: "Folded by hand" });
});

test("a kit is copied once and keeps its items; the copy is archived again", async () => {
  await business.signIn("office");
  await open("/products/product-entrance");
  business.faults.set({ fail: "drop after saving", paths: ["products:save", "products:archive"] });
  await tap("Duplicate");
  await settle(1000);
  const [copy, ...others] = named("Event entrance (copy)");
  expect(others).toEqual([]);
  expect(copy?.items).toEqual(stored("entrance")?.items);

  user.answers = ["Archive"];
  fireEvent.press(screen.getAllByLabelText("Archive product").at(-1) as never);
  await settle(1000);
  expect(alertTitles()).toEqual(["Archive this product?"]);
  expect(named("Event entrance (copy)")[0]?.archived).toBe(true);
});

test("a suggested product is kept", async () => {
  await business.signIn("office");
  await open("/products/product-cafe-menu");
  expect(screen.getByLabelText("Looks like Brightwater Cafe's Window vinyl")).toBeVisible();
  expect(screen.queryByLabelText("Archive product")).toBeNull();
  await tap("Keep");
  expect(screen.getByText("Kept: Window menu for cafes")).toBeVisible();
  expect(screen.getByLabelText("Archive product")).toBeVisible();
});

test("a printer sees no price, and what they save costs no part its price", async () => {
  await business.signIn("printer");
  await open("/products/product-lightbox");
  expect(screen.queryByText(/\$/)).toBeNull();
  const { parts } = stored("lightbox") ?? {};
  await tap(/^Description/);
  await type("What it is, for the quote", "Lit from inside");
  await tap("Save");
  await settle();
  expect(screen.getByText("Lit from inside")).toBeVisible();
  expect(stored("lightbox")?.parts).toEqual(parts);
});

test("what comes into an open folder late holds up no other, and brings no product under the finger", async () => {
  await business.signIn("office");
  // All but the first answer, which has the products outside of folders.
  business.faults.set({ fail: 503, paths: ["products:list"], every: 2, times: 1 });
  await open("/products");
  expect(screen.getByLabelText("Folder Christmas, 0 products")).toBeVisible();
  expect(screen.queryByLabelText(/^Crane banner/)).toBeNull();
  while (!screen.queryByLabelText(/^Crane banner/)) await settle(20);
  expect(screen.getByTestId("resting")).toBeTruthy();
});
