/*
 * Walks through adding a product to a job as a phone user would, against a sample business. The
 * outcome is judged by the calls that reached `products:addToJob`, by the alerts and by what is on
 * the screen. `pick` has to come first: it signs in, opens the screen and chooses the product that
 * the rest of a test fills in. Faults are set after it, so that signing in and searching work as
 * usual and just the later calls are slowed down or lost.
 */
import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
/**
 * A function rather than a value, so that each expectation reads the calls made up to then.
 */
const added = () => business.calls("products:addToJob");

/**
 * Leaves the test on the form of the chosen product. The name goes into a pattern tied to the
 * start of the label, so whatever follows the name there doesn't matter, but a name with signs
 * that mean something in a pattern would have to be escaped.
 */
async function pick(product: string, as: "office" | "printer" = "office", jobId = "job-1042") {
  await business.signIn(as);
  await open(`/jobs/product?jobId=${jobId}`);
  await type("Search products", product);
  await settle();
  await tap(new RegExp(`^${product}`));
}

test("a choice, a part of its own size and one left out go on the job once, though the answer gets lost", async () => {
  await pick("Post sign");
  await type("Back panel: How many in each", "3");
  await tap(/^900 × 600 mm, Size/);
  await tap("1200 × 900 mm");
  // The 3 typed above is gone, because another size fills the parts anew from the product.
  expect(screen.getByLabelText("Back panel: How many in each")).toHaveDisplayValue("");
  expect(screen.getByText("1200 × 900 mm, same as Front panel")).toBeVisible();
  await tap("Back panel: own size");
  // “1,5” can't be read as a number, while the “1,100” typed later goes out as 1100. The save
  // stops before anything is sent.
  await type("Back panel: Width (mm)", "1,5");
  await tap(/^Steel post, /);
  await tap("Add to job");
  expect(added()).toEqual([]);
  expect(alerts()).toEqual([["That didn't save", "“1,5” isn't a number."]]);
  await type("Back panel: Width (mm)", "1,100");
  business.faults.set({ fail: "drop after saving", paths: ["products:addToJob"] });
  await tap("Add to job", 2);
  await settle(5000);
  const name = "Post sign, two panels back to back — 1200 × 900 mm · Two posts";
  // The back panel took 1200 × 900 from the front when it got its own size, and then 1100 was
  // typed over the width. The posts are left off but still go out with their quantity of 2.
  // `toEqual` passes over keys that are undefined, so fields that weren't filled in needn't be
  // listed.
  expect(added()).toEqual([
    {
      jobId: "job-1042",
      productId: "product-post-sign",
      name,
      quantity: 1,
      variant: { size: "1200x900", posts: "two" },
      answers: {},
      parts: [
        { key: "front", width_mm: 1200, height_mm: 900, skip: false },
        { key: "back", width_mm: 1100, height_mm: 900, skip: false },
        { key: "posts", quantity: 2, skip: true },
      ],
    },
  ]);
  expect(alerts()).toHaveLength(1);
  // The form has closed, so the save counts as done although an answer was lost.
  expect(screen.queryByText("Add to job")).toBeNull();
});

test("another product still goes on after one whose answer got lost, and neither goes on twice", async () => {
  await pick("Corflute sign");
  // The signal goes while the job is still being looked at.
  business.faults.set({ delay: 1000 });
  await tap("Add to job");
  // With `entities:getDetail` failing too, the job can't be read to find out whether the line is
  // on it. That is why the alert expected below says “may not have saved” and not “didn't save”.
  business.faults.set({ fail: "drop after saving", paths: ["products:addToJob", "entities:getDetail"] });
  await settle(5000);
  business.faults.set();
  await tap("Other products");
  await type("Search products", "A-frame");
  await settle();
  await tap(/^A-frame/);
  await tap("Add to job");
  await settle();
  expect(added().map(({ productId }) => productId)).toEqual(["product-corflute", "product-a-frame"]);
  expect(alertTitles()).toEqual(["That may not have saved"]);
});

test("a product that got lost isn't taken for the same one that a colleague has added before", async () => {
  await pick("Corflute sign");
  // The same product gets onto the job after the form was opened and before it is saved. The lost
  // save must still be reported as not saved, rather than the colleague's line being taken for its
  // own.
  await askAs("owner", business.server).save("products:addToJob", {
    jobId: "job-1042",
    productId: "product-corflute",
    quantity: 1,
    parts: [],
  });
  business.faults.set({ fail: "drop before saving", paths: ["products:addToJob"], times: 1 });
  await tap("Add to job");
  await settle(5000);
  expect(alertTitles()).toEqual(["That didn't save"]);
});

test("the customer's own price is shown and sent; nobody who may not see prices is shown any", async () => {
  await pick("A-frame");
  expect(screen.getByPlaceholderText("$150.00")).toBeVisible();
  expect(screen.getByText("Brightwater Cafe is on Regulars.")).toBeVisible();
  await tap("Regulars");
  await tap("Standard, $165.00");
  expect(screen.getByText("Brightwater Cafe is usually on Regulars.")).toBeVisible();
  await type("How many", "10");
  // Ten at $165.00 would be $1,650.00. The placeholder is a tenth less, so it shows the price
  // worked out for the whole line and not one price times ten.
  expect(screen.getByPlaceholderText("$1,485.00")).toBeVisible();
  await type("Line price (ex GST)", "$1,200");
  await type("Line name on the job", "Boards for the footpath");
  await tap("Add to job");
  expect(added()).toMatchObject([{ priceVariantId: null, total: 1200, quantity: 10, name: "Boards for the footpath" }]);
});

test("the last name and price stay until the new ones come, but no line gets a name of the last choice", async () => {
  await pick("Corflute sign");
  // Just the pricing call is slow, so the form can be saved while the name and price on show are
  // still those of the choice before.
  business.faults.set({ delay: 5000, paths: ["products:priceToAdd"] });
  await tap(/^600 × 450 mm, Size/);
  await tap(/^900 × 600 mm/);
  expect(screen.getByPlaceholderText("$24.00")).toBeVisible();
  expect(screen.getByDisplayValue("Corflute sign — 600 × 450 mm · Single sided")).toBeVisible();
  await tap("Add to job");
  await settle(5000);
  // No name is sent at all, although the field still shows the one for 600 × 450 mm.
  expect(added()[0]).not.toHaveProperty("name");
});

test("going back ends it, once what was typed may go", async () => {
  await pick("Corflute sign");
  await type("How many", "10");
  act(() => router.back());
  await settle();
  expect(alertTitles()).toEqual(["Leave without saving?"]);
  // The first attempt brought up the question; this answer lets the second one through. Going back
  // then leaves the product list as well, not just the form.
  user.answers = ["Leave it"];
  act(() => router.back());
  await settle();
  expect(screen.queryByPlaceholderText("Search products")).toBeNull();
  expect(screen.queryByLabelText("Add to job")).toBeNull();
});

test("who may not see prices adds without any", async () => {
  await pick("A-frame", "printer");
  expect(screen.queryByText(/\$/)).toBeNull();
  expect(screen.queryByText("Price at")).toBeNull();
  expect(screen.queryByLabelText("Line price (ex GST)")).toBeNull();
});

test("of a kit at least one item goes on; what was filled in isn't dropped unasked", async () => {
  await pick("Event entrance");
  await type("How many sets", "2");
  // The item comes ten to a set, so two sets make 20. The $82.00 beside it isn't multiplied.
  expect(screen.getByText("× 20 · $82.00")).toBeVisible();
  await tap(/^Media wall/);
  await tap(/^Pull-up banner/);
  await tap(/^Wayfinding sign/);
  expect(screen.getByLabelText("Add to job")).toBeDisabled();
  expect(screen.getByText("Tick at least one item to add.")).toBeVisible();
  await tap("Other products");
  expect(alerts()).toEqual([["Leave without saving?", expect.any(String)]]);
  await tap(/^Pull-up banner/);
  await tap("Add to job");
  // The banner was ticked again, so it is missing from `excludeItems`; the other two stand in the
  // order in which they were tapped.
  expect(added()).toMatchObject([{ quantity: 2, excludeItems: ["wall", "signs"], parts: [] }]);
});
