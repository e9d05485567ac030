/*
 * Plays an office user who fills in products and AI prices on the lines of a job, mostly the three
 * lines of one sample job. The tests turn on timing: answers that come late or get lost, a
 * colleague who changes a line after the screen has read it, and a user who signs out halfway.
 * What counts is what the server's records hold afterwards, which calls went out, and what the
 * user is told about lines that weren't changed.
 */
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { saveSession } from "@/app-frame/server/session";
import { alerts, alertTitles, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { setOnLine } from "../../../sample-server/areas/lines/job-lines";

const business = sampleBusiness();
const [MESH, BANNER, A_FRAME] = ["line-1055-1", "line-1055-2", "line-1055-3"];
/**
 * `more` is put behind the address as it is, so it has to start with "&", as in
 * "&only=line-1055-2".
 */
const fillIn = (more = "") => open(`/jobs/fill-in?jobId=job-1055${more}`);
/**
 * Read from the server's store, so it shows what was saved and not what the screen believes.
 */
const attributes = (id: string) => business.server.store.find(entities, id)?.attributes;
const productOf = (id: string) => attributes(id)?.product_id;
const tick = (name: RegExp) => screen.getByRole("checkbox", { name });

/**
 * The button's label depends on whether the line has a product already, so both are accepted. The
 * name is closed off with `$` to hit exactly that line.
 */
async function pick(line: string, product: string) {
  await tap(new RegExp(`^(Pick a|Another) product for ${line}$`));
  await type("Search products", product);
  await settle();
  await tap(new RegExp(`^${product}`));
}

beforeEach(() => business.signIn("office"));

test("late suggestions and guesses leave what the user has picked meanwhile", async () => {
  // Holds up the answers to whatever is asked from here on, so the picks below are made before the
  // suggestions arrive.
  business.faults.set({ delay: 10_000 });
  await fillIn();
  await settle(3400);
  expect(screen.getAllByText("Matching…")).toHaveLength(3);
  expect(screen.getByLabelText("Use on 0 lines")).toBeDisabled();
  // Its guess comes after that for the product picked next.
  await pick("A-frame", "Corflute sign");
  // What is asked from now on is answered without the delay, while the earlier calls are still on
  // their way. So the guess for the corflute sign arrives last and must not land on the stage
  // banner.
  business.faults.set();
  await pick("A-frame", "Stage banner");
  await pick("Banner", "Crane banner");
  // Just the fence mesh still waits; a line with a pick of the user's own has nothing to wait for.
  expect(screen.getAllByText("Matching…")).toHaveLength(1);
  await settle(5000);
  expect(screen.getByText("✦ Fence mesh")).toBeVisible();
  expect(screen.getByText("Double sided (read off the line)")).toBeVisible();
  await tap("Use on 3 lines");
  // The mesh has its product from the suggestion, the other two have the last one that was picked.
  expect([MESH, BANNER, A_FRAME].map(productOf)).toEqual(["product-fence", "product-crane", "product-stage"]);
  expect(attributes(A_FRAME)?.variant).toEqual({ sides: "double" });
  expect(alerts()).toEqual([]);
  expect(screen.queryByText("Fence mesh")).toBeNull();
});

test("nothing is put on twice after a lost answer, nor over what a colleague has put there", async () => {
  await fillIn();
  // The banner wasn't ticked by itself; this tick makes it the third line.
  fireEvent.press(tick(/^Banner$/));
  // Comes after the screen has read the job, so the screen still takes the A-frame to be without a
  // product.
  business.colleague((records) => setOnLine(records, Date.now(), A_FRAME, { product_id: "product-sold" }));
  business.faults.set({ fail: "drop after saving", paths: ["products:applyToLines"] });
  await tap("Use on 3 lines");
  await settle(5000);
  // One call, though its answer was lost: the records were looked at instead of sending it again.
  expect(business.calls("products:applyToLines")).toHaveLength(1);
  expect([MESH, BANNER, A_FRAME].map(productOf)).toEqual(["product-fence", "product-banner", "product-sold"]);
  expect(alerts()).toEqual([["Some lines weren't changed", "Not changed:\nA-frame: Its product has changed since."]]);
});

test("AI prices are taken or turned down beside the products, and what fails is told", async () => {
  const ai_price = { state: "done", total: 500, confidence: "high" } as const;
  business.colleague((records) => {
    // Gives each line an AI price of $500 beside its own $100, which is the pair that the screen
    // shows.
    for (const id of [MESH, BANNER, A_FRAME]) setOnLine(records, Date.now(), id, { ai_price, line_total: 100 });
  });
  await fillIn();
  expect(screen.getAllByText("$100.00 → $500.00 · sure")).toHaveLength(3);
  await tap("Keep mine for Fence mesh");
  expect(screen.getByText("Keeps its own")).toBeVisible();
  // The A-frame was $100 when the screen read it, so the AI price was accepted against a total
  // that no longer holds.
  business.colleague((records) => setOnLine(records, Date.now(), A_FRAME, { line_total: 300 }));
  // With `times: 1` the failure hits the first price to be taken, the banner's.
  business.faults.set({ fail: 422, paths: ["aiPrices:use"], times: 1 });
  await tap("Use on 4 lines");
  expect(productOf(MESH)).toBe("product-fence");
  // The mesh was turned down and the A-frame had changed, so neither is sent. The mesh still gets
  // its product, since that is decided apart from its price.
  expect(business.calls("aiPrices:use")).toEqual([{ lineId: BANNER }]);
  expect(alerts()).toEqual([
    [
      "Some lines weren't changed",
      "Banner: The sample server was told to fail.\n\nA-frame: Its price has changed since.",
    ],
  ]);
});

test("prices that are still to be taken when the user signs out aren't taken in the name of the next", async () => {
  const ai_price = { state: "done", total: 500, confidence: "high" } as const;
  business.colleague((records) => {
    for (const id of [BANNER, A_FRAME]) setOnLine(records, Date.now(), id, { ai_price, line_total: 100 });
  });
  await fillIn();
  // Slows down the taking of prices alone, so the user signs out while the banner's call is under
  // way and the A-frame's is still to go.
  business.faults.set({ delay: 2_000, slow: ["aiPrices:use"] });
  await tap(/^Use on \d lines$/);
  await act(() => saveSession(null));
  await act(() => business.signIn("owner"));
  await settle(3_000);
  // Prices go one after the other, and the A-frame's isn't sent once the session has changed. The
  // next user gets no alert about it either.
  expect([business.calls("aiPrices:use"), alerts()]).toEqual([[{ lineId: BANNER }], []]);
});

test("an AI price that has been worked out anew isn't taken for the one on screen", async () => {
  const price = (total: number) =>
    business.colleague((records) =>
      setOnLine(records, Date.now(), BANNER, {
        line_total: 100,
        ai_price: { state: "done", total, confidence: "high" },
      }),
    );
  // The screen reads $500 and the record then moves to $900. The line's own total stays $100, so
  // it is the AI price itself that has to be compared.
  price(500);
  await fillIn(`&only=${BANNER}`);
  price(900);
  await tap("Use on 1 line");
  expect(business.calls("aiPrices:use")).toEqual([]);
  expect(alerts()).toEqual([["Some lines weren't changed", "Banner: Its price has changed since."]]);
});

test("ticks on prices alone aren't lost without a question", async () => {
  const ai_price = { state: "done", total: 500, confidence: "medium" } as const;
  // The line has its product already, which leaves the price as the one thing to tick.
  business.colleague((records) =>
    setOnLine(records, Date.now(), BANNER, { product_id: "product-banner", line_total: 100, ai_price }),
  );
  await fillIn(`&only=${BANNER}`);
  fireEvent.press(tick(/^Banner/));
  act(() => router.back());
  expect(alertTitles()).toEqual(["Leave without saving?"]);
});

test("what couldn't be read can be tried again; without a match lines wait for the user", async () => {
  business.faults.set({ fail: 503, paths: ["products:list", "products:suggestForLines"] });
  await open("/jobs/fill-in?jobId=job-1042");
  await settle(5000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  // Takes the place of the earlier faults, so the product list can be read again while the
  // matching still fails.
  business.faults.set({ fail: 503, paths: ["products:suggestForLines"] });
  await tap("Try again");
  // What was matched earlier stands there already.
  expect(tick(/Becomes Window vinyl/)).toBeChecked();
  expect(screen.getByLabelText("Pick a product for Hand-painted mural")).toBeVisible();
  expect(alerts()).toEqual([]);
});

test("a line can stay without a product", async () => {
  await open("/jobs/fill-in?jobId=job-1042");
  await tap("Leave Hand-painted mural as it is");
  // Saved by the tap itself, without the button that uses the products.
  expect(attributes("line-1042-14")?.fill_skip).toBe(true);
  expect(screen.getByText("Left as it is")).toBeVisible();

  await pick("Hand-painted mural", "Event entrance");
  // A pick on a line that was left as it is doesn't tick it, yet it counts as unsaved, so going
  // back asks first.
  expect(tick(/Hand-painted mural/)).not.toBeChecked();
  act(() => router.back());
  expect(alertTitles()).toEqual(["Leave without saving?"]);
});

test.each([
  ["/jobs/fill-in", "Which job?"],
  ["/jobs/fill-in?jobId=job-1050", "Nothing to fill in"],
])("%s says “%s”", async (address, words) => {
  await open(address);
  expect(screen.getByText(words)).toBeVisible();
  // Without a job, or with no line to fill in, there is nothing to match and the server isn't
  // asked.
  expect(business.calls("products:suggestForLines")).toEqual([]);
});
