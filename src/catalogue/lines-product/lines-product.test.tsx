import { fireEvent, screen } from "expo-router/testing-library";
import { alerts, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { removeLine } from "../../../sample-server/areas/lines/adding";
import { setOnLine } from "../../../sample-server/areas/lines/job-lines";
import { steps } from "../../../sample-server/areas/routes/tables";

const business = sampleBusiness();
const attributes = (id: string) => business.server.store.find(entities, id)?.attributes;
const A_FRAME = "line-1042-5";
const tick = (name: RegExp) => screen.getByRole("checkbox", { name });

async function flip(...names: RegExp[]) {
  for (const name of names) fireEvent.press(tick(name));
  await settle();
}

async function untickAll() {
  for (const line of screen.getAllByRole("checkbox", { checked: true })) fireEvent.press(line);
  await settle();
}

async function pick(product: string) {
  await tap("Pick a product");
  await type("Search products", product);
  await settle();
  await tap(new RegExp(`^${product}`));
}

beforeEach(() => business.signIn("office"));

test("one product for all ticked lines; a late guess leaves the line alone whose size was picked meanwhile", async () => {
  await open("/jobs/lines-product?jobId=job-1055");
  expect(screen.getByText("3 of 3 lines ticked")).toBeVisible();
  await flip(/^Fence mesh$/);
  await pick("Event entrance");
  expect(screen.getAllByText("Event entrance is a kit: put it on from the website")).toHaveLength(2);
  expect(screen.getByLabelText("Use on 0 lines")).toBeDisabled();

  business.faults.set({ delay: 5000 });
  await pick("Corflute sign");
  fireEvent.press(screen.getAllByLabelText("Size, 600 × 450 mm")[0] as never);
  await settle();
  await tap(/^900 × 600 mm/);
  expect(screen.getByLabelText("Use on 2 lines")).toBeDisabled();
  business.faults.set();
  await settle(3000);
  expect(
    screen.getByText("It's 600 × 900, not one of Corflute sign's sizes: its board takes the size picked."),
  ).toBeVisible();
  expect(screen.getByLabelText("Printed sides, Double sided · from its sides")).toBeVisible();
  await tap("Use on 2 lines");
  expect(business.calls("products:applyToLines")).toEqual([
    {
      lines: [
        { lineId: "line-1055-2", productId: "product-corflute", variant: { size: "900x600" } },
        { lineId: "line-1055-3", productId: "product-corflute", variant: { size: "600x450", sides: "double" } },
      ],
    },
  ]);
  expect(attributes("line-1055-2")).toMatchObject({ width_mm: 3000, product_name: "Corflute sign" });
  expect(screen.queryByText("Product for lines")).toBeNull();
});

test("what a colleague has made of a line meanwhile isn't sent back", async () => {
  await open("/jobs/lines-product?jobId=job-1055");
  await pick("Crane banner");
  const variant = { size: "900x600" };
  business.colleague((records) =>
    setOnLine(records, Date.now(), "line-1055-3", { product_id: "product-corflute", variant }),
  );
  await tap("Use on 3 lines");
  expect(attributes("line-1055-2")?.product_id).toBe("product-crane");
  expect(attributes("line-1055-3")).toMatchObject({ product_id: "product-corflute", variant });
  expect(alerts()).toEqual([["2 lines changed", "Not changed:\nA-frame: Its product has changed since."]]);
});

test("a line's own product is no news, and what can't be changed or needs a new print file is told", async () => {
  await open("/jobs/lines-product?jobId=job-1042");
  expect(screen.getByText("11 of 14 lines ticked")).toBeVisible();
  await untickAll();
  await flip(/^A-frame$/);
  expect(screen.getByLabelText("Size, 600 × 900 mm")).toBeVisible();
  await tap("Suggest for each");
  expect(alerts()).toEqual([
    ["No match", "Zovri couldn't match these lines to your products. Pick one for them instead."],
  ]);

  business.colleague((records) => removeLine(records, A_FRAME));
  await tap("Use on 1 line");
  expect(alerts().at(-1)).toEqual(["0 lines changed", "Not changed:\nA line: It isn't on the job any more."]);
  expect(screen.getByText("0 of 13 lines ticked")).toBeVisible();

  const proof = business.server.store
    .list(steps, { itemId: "line-1042-2" })
    .find(({ processId }) => processId === "process-print-file");
  business.colleague(({ patch }) => patch(steps, proof?._id ?? "", { doneAt: Date.now() }));
  await flip(/^Illuminated lightbox/);
  await pick("Lightbox");
  await tap("Use on 1 line");
  expect(alerts().at(-1)).toEqual([
    "1 line changed",
    "Boards that changed size:\nAcrylic face: approved proof was for 1780 × 880. Make a new print file and send it again.",
  ]);
});

test.each([
  ["/jobs/lines-product", "Which job?"],
  ["/jobs/lines-product?jobId=job-1050", "No lines yet"],
])("%s says “%s”", async (address, words) => {
  await open(address);
  expect(screen.getByText(words)).toBeVisible();
});
