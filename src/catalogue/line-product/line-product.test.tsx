import { screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { steps } from "../../../sample-server/areas/routes/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const attributes = (id: string) => business.server.store.find(entities, id)?.attributes;
const onLine = (id: string) => open(`/jobs/line-product?lineId=${id}`);
const WINDOW = "line-1042-3";
const A_FRAME = "line-1042-5";
const LIGHTBOX = "line-1042-2";

test("a line becomes a product and keeps the size measured for it, which the product has no price for", async () => {
  await business.signIn("office");
  await onLine(WINDOW);
  expect(screen.queryByLabelText("Take the product off")).toBeNull();
  await type("Search products", "corflute sign");
  await settle(500);
  await tap(/^Corflute sign, /);
  expect(screen.getByText("This line is 1200 × 1900")).toBeVisible();
  await tap("Printed sides, Single sided · from its sides");
  await tap("Double sided, +$9.00 each");
  await tap(/^Size, /);
  await tap("900 × 600 mm, $38.00 each");
  expect(screen.getByText(/takes Corflute sign \(900 × 600 mm · Double sided\)'s material/)).toBeVisible();
  expect(screen.getByText(/Steps then: Artwork, Print file, Print on Flatbed, Cut to size/)).toBeVisible();
  await tap("Use Corflute sign");
  expect(alerts()).toEqual([]);
  expect(attributes(WINDOW)).toMatchObject({
    product_id: "product-corflute",
    variant: { size: "900x600", sides: "double" },
    width_mm: 1200,
    height_mm: 1900,
    price_source: "material",
  });
});

test("the boards take the size that is picked, and their approved proofs have to be made anew", async () => {
  await business.signIn("office");
  const proof = business.server.store
    .list(steps, { itemId: LIGHTBOX })
    .find(({ processId }) => processId === "process-print-file");
  business.colleague(({ patch }) => patch(steps, proof?._id ?? "", { doneAt: Date.now() }));
  await onLine(LIGHTBOX);
  await tap(/^Lightbox, /);
  await tap(/^Size, /);
  await tap(/^1200 × 600 mm/);
  await tap("Use Lightbox");
  expect(alerts()).toEqual([
    [
      "2 boards changed size",
      "Frame and back: approved proof was for 1800 × 900\nAcrylic face: approved proof was for 1780 × 880\n\nMake a new print file and send it to the customer again.",
    ],
  ]);
  expect(attributes(LIGHTBOX)).toMatchObject({ width_mm: 1800, height_mm: 900 });
});

test("a line that is the product already can only be given other choices", async () => {
  await business.signIn("office");
  await onLine(A_FRAME);
  const rows = screen.getAllByLabelText(/\$/).map(({ props }) => props.accessibilityLabel);
  expect(rows[0]).toMatch(/^A-frame \(now\), /);
  await tap(/^A-frame \(now\)/);
  expect(screen.getByLabelText("It's A-frame (600 × 900 mm) already")).toBeDisabled();
  business.faults.set({ fail: "drop after saving", paths: ["products:applyToLine"] });
  await tap(/^Size, /);
  await tap(/^900 × 1200 mm/);
  await tap("Change to 900 × 1200 mm");
  await settle(5000);
  expect(alerts()).toEqual([]);
  expect(attributes(A_FRAME)).toMatchObject({ variant: { size: "900x1200" }, width_mm: 900, height_mm: 1200 });
});

describe("while the user picks another size, a colleague", () => {
  const make = (productId: string, variant: Record<string, string>) =>
    askAs("owner", business.server).save("products:applyToLine", { entityId: WINDOW, productId, variant });

  beforeEach(async () => {
    await make("product-corflute", { size: "600x450", sides: "single" });
    await business.signIn("office");
    await onLine(WINDOW);
    await tap(/^Corflute sign \(now\)/);
    await tap(/^Size, /);
    await tap(/^900 × 600 mm/);
  });

  test("chooses the sides, and they stay", async () => {
    await make("product-corflute", { size: "600x450", sides: "double" });
    await tap(/^Change to 900 × 600 mm/);
    expect(attributes(WINDOW)?.variant).toEqual({ size: "900x600", sides: "double" });
  });

  test("makes the line another product, and the user is told", async () => {
    await make("product-a-frame", {});
    await tap(/^Change to 900 × 600 mm/);
    expect(alerts()).toEqual([["That didn't save", "This line isn't Corflute sign any more. Look at it again."]]);
    expect(attributes(WINDOW)?.product_id).toBe("product-a-frame");
    await tap("Use Corflute sign");
    expect(attributes(WINDOW)).toMatchObject({ product_id: "product-corflute", variant: { size: "900x600" } });
  });
});

test("with large text, what is found takes the place of what is said about the product", async () => {
  await business.signIn("office");
  await onLine(A_FRAME);
  expect(screen.getByText(/^A-frame is /)).toBeVisible();
  await type("Search products", "banner");
  expect(screen.queryByText(/^A-frame is /)).toBeNull();
});

test("taken off its product, a line keeps everything else", async () => {
  await business.signIn("office");
  await onLine(A_FRAME);
  const { line_total, material } = attributes(A_FRAME) ?? {};
  user.answers = ["Take it off"];
  await tap("Take the product off");
  expect(alertTitles()).toEqual(["Take A-frame off this line?"]);
  expect(attributes(A_FRAME)).toMatchObject({ line_total, material });
  expect(attributes(A_FRAME)).not.toHaveProperty("product_id");
});

test("what couldn't be read is said, and a kit goes on from the website", async () => {
  await business.signIn("office");
  await onLine(WINDOW);
  business.faults.set({ fail: 503, paths: ["products:applyPreview"] });
  await tap(/^Frosted film, /);
  await settle(5000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  expect(screen.getByLabelText("Use Frosted film")).toBeEnabled();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByText(/^“Window vinyl” keeps its name/)).toBeVisible();
  await tap("Other products");
  await tap(/A kit of 3/);
  expect(screen.getByText(/ is a kit of 3$/)).toBeVisible();
});

test("without a line there is nothing to pick for", async () => {
  await business.signIn("office");
  await open("/jobs/line-product");
  expect(screen.getByText("This line isn't here any more")).toBeVisible();
});
