import { act, fireEvent, screen } from "expo-router/testing-library";
import { openScreen } from "@/app-frame/opening/open-screen";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { saveSession } from "@/app-frame/server/session";
import { isLiveLine, type LineAttributes } from "@/records/lines";
import type { CallPath } from "@/server-calls/all-calls";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";

const business = sampleBusiness();

/** Four pieces of window vinyl, at 240 dollars each. */
const ID = "line-1042-3";

const line = (id = ID) => business.server.store.find(entities, id);
const openLine = (id = ID) => open(`/jobs/line?id=${id}`);

/** Changes some of the line, and leaves the rest. */
const meanwhile = (attributes: LineAttributes, name?: string) =>
  business.colleague(({ get, patch }) =>
    patch(entities, ID, { ...(name && { name }), attributes: { ...get(entities, ID).attributes, ...attributes } }),
  );
const isOpen = () => screen.queryByLabelText("Save") !== null;

beforeEach(() => {
  const said = { item_code: "03", specification: "Applied inside" };
  meanwhile({ ...said, quantity: 4, width_mm: 1200, unit_price: 240, line_total: 960, price_source: "rate_card" });
  return business.signIn("office");
});

test("what a colleague has changed meanwhile stays, and what wasn't typed isn't sent as it was", async () => {
  await openLine();
  meanwhile({ quantity: 6, unit_price: 250, specification: "Applied outside" }, "Window film");
  await type("Width (mm)", "1500");
  await tap("Save");
  expect(line()).toMatchObject({
    name: "Window film",
    attributes: { width_mm: 1500, quantity: 6, specification: "Applied outside" },
  });
  expect(business.calls("entities:update")).toEqual([{ entityId: ID, attributes: { width_mm: 1500 }, userEdit: true }]);
  expect(business.calls("lines:reprice")).toEqual([{ entityId: ID }]);
  expect(isOpen()).toBe(false);
});

test("a line that is opened again at once shows what was just saved, and nobody asks about that", async () => {
  await open("/search");
  const openIt = () => act(async () => openScreen("/jobs/line", { id: ID }));
  const change = (from: string, to: string) => fireEvent.changeText(screen.getByDisplayValue(from), to);
  await openIt();
  await settle();
  change("Applied inside", "Applied outside");
  business.faults.set({ delay: 1_000, slow: ["entities:getDetail"] });
  await tap("Save");
  while (isOpen()) await settle(50);
  await openIt();
  change("Applied outside", "Applied outside, matt");
  await tap("Save");
  await settle(3_000);
  expect(alerts()).toEqual([]);
  expect(line()?.attributes?.specification).toBe("Applied outside, matt");
});

test("whoever signs in while somebody else's line is being priced hears nothing of it", async () => {
  await openLine();
  await type("Width (mm)", "1500");
  business.faults.set({ delay: 1_000, slow: ["lines:reprice"] });
  await tap("Save");
  await act(() => saveSession(null));
  await act(() => business.signIn("owner"));
  await settle(1_000);
  expect([business.calls("lines:reprice").length, alerts()]).toEqual([1, []]);
});

test("whose sign-in the server ends hears that the line isn't saved", async () => {
  await openLine();
  await type("ID", "77");
  business.faults.set({ refuseTokens: true });
  await tap("Save");
  await settle(1_000);
  expect(alerts()).toEqual([["That didn't save", "Please sign in again."]]);
});

test("while a line is being saved nothing can be picked that would be lost, and its steps can be ticked", async () => {
  await openLine();
  await type("Width (mm)", "1500");
  const material = () => screen.getByLabelText(/^Clear vinyl, /);
  expect(material()).toBeEnabled();
  business.faults.set({ delay: 5_000, slow: ["entities:update"] });
  await tap("Save");
  expect(material()).toBeDisabled();
  await tap(/^Steps/);
  for (const tick of screen.getAllByLabelText(/^Mark .* done$/)) expect(tick).toBeEnabled();
});

test("a price that a colleague has typed meanwhile isn't worked out from the material again", async () => {
  meanwhile({ material_type_id: "vinyl", price_source: "material" });
  await openLine();
  meanwhile({ unit_price: 300, price_source: "typed" });
  await type("How many", "5");
  await tap("Save");
  expect(line()?.attributes).toMatchObject({ quantity: 5, unit_price: 300, line_total: 1500 });
  expect(business.calls("lines:reprice")).toEqual([]);
});

test.each(["What is it?", "ID"])(
  "“%s” of a line that a colleague has just archived isn't called saved, and stays as it was typed",
  async (label) => {
    await openLine();
    await type(label, "77");
    business.colleague(({ patch }) => patch(entities, ID, { status: "archived" }));
    await tap("Save");
    expect(alerts()).toEqual([["That didn't save", "That isn't here any more."]]);
    expect(screen.getByLabelText(label).props.value).toBe("77");
  },
);

test("a slip in a number and a missing name are refused before anything is sent", async () => {
  await openLine();
  await type("Width (mm)", "1,5");
  await tap("Save");
  await type("Width (mm)", "1200");
  await type("What is it?", " ");
  await tap("Save");
  expect(alerts()).toEqual([
    ["That didn't save", "“1,5” isn't a number."],
    ["That didn't save", 'What is it? e.g. "Shopfront sign".'],
  ]);
  expect(business.calls("entities:update")).toEqual([]);
});

test.each<[string, string, CallPath, LineAttributes]>([
  ["ID", "30", "entities:update", { item_code: "30", line_total: 960 }],
  ["How many", "5", "entities:update", { quantity: 5, line_total: 1200 }],
  ["How many", "5", "lines:repriceFromUnit", { quantity: 5, line_total: 1200 }],
  ["Width (mm)", "600", "lines:reprice", { width_mm: 600 }],
  ["Rate per m² (ex GST)", "100", "lines:repriceFromRate", { unit_price: 228, line_total: 912 }],
  ["Unit price (ex GST)", "250", "lines:repriceFromUnit", { unit_price: 250, line_total: 1000 }],
])("%s of %s is saved whole after %s was refused, and then got no answer", async (label, text, path, attributes) => {
  await openLine();
  await type(label, text);
  business.faults.set({ fail: [503, "drop after saving"], paths: [path], times: 2 });
  await tap("Save");
  expect(alertTitles()).toEqual(["That didn't save"]);
  // Whoever leaves it now has to know that the line costs as much as before.
  expect(/^The line itself is saved, but/.test(alerts()[0]?.[1] ?? "")).toBe(path.startsWith("lines:"));
  for (let tries = 0; tries < 2 && isOpen(); tries += 1) {
    expect(screen.getByLabelText(label).props.value).toBe(text);
    await tap("Save");
  }
  expect(line()?.attributes).toMatchObject(attributes);
  expect(business.calls(path).length).toBeGreaterThan(1);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(isOpen()).toBe(false);
});

test("more pieces in another size cost as much each as was typed for one", async () => {
  meanwhile({ price_source: "typed" });
  await openLine();
  await type("How many", "5");
  await type("Width (mm)", "600");
  await tap("Save");
  expect(line()?.attributes).toMatchObject({ quantity: 5, width_mm: 600, unit_price: 240, line_total: 1200 });
});

test("a line that there is no price for is saved without a word about it", async () => {
  meanwhile({ material: "", material_key: "", material_type_id: "", price_source: "", line_total: 0, unit_price: 0 });
  await openLine();
  await type("Width (mm)", "600");
  business.faults.set({ fail: "empty after saving", paths: ["lines:reprice"] });
  await tap("Save");
  expect(business.calls("lines:reprice").length).toBe(1);
  expect([alerts(), isOpen()]).toEqual([[], false]);
});

test("what is put back after a lost answer is priced as it was, too", async () => {
  await openLine();
  await type("How many", "5");
  business.faults.set({ delay: 1000, fail: "drop after saving", paths: ["lines:repriceFromUnit"] });
  await tap("Save");
  await settle(300);
  business.faults.set({ fail: "drop after saving", paths: ["entities:getDetail"] });
  await settle(10_000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  business.faults.set();
  expect(line()?.attributes?.line_total).toBe(1200);
  await type("How many", "4");
  await tap("Save");
  expect(line()?.attributes).toMatchObject({ quantity: 4, line_total: 960 });
});

test("an ID that another line has is swapped with it, or nothing more is sent", async () => {
  business.colleague(({ patch }) => patch(entities, "line-1042-1", { name: "Nullarbor sign" }));
  await openLine();
  await type("ID", "01");
  fireEvent.changeText(screen.getByDisplayValue(/^Applied inside/), "Applied outside");
  await tap("Save");
  expect(alerts()).toEqual([
    [
      "Swap IDs with Nullarbor sign?",
      "“01” is already Nullarbor sign's ID. Swap them: this line becomes 01 and Nullarbor sign becomes 03.",
    ],
  ]);
  expect([business.calls("entities:update").length, isOpen()]).toEqual([1, true]);

  user.answers = ["Swap IDs"];
  business.faults.set({ fail: "drop after saving", paths: ["lines:swapCodes"], times: 1 });
  await tap("Save");
  expect(line()?.attributes).toMatchObject({ item_code: "01", specification: "Applied outside" });
  expect(line("line-1042-1")?.attributes?.item_code).toBe("03");
});

test("a product is offered a typed price with the number of lines that will follow", async () => {
  const product_id = String(line("line-1042-1")?.attributes?.product_id);
  meanwhile({ product_id, price_source: "product" });
  await openLine("line-1042-1");
  await type("Unit price (ex GST)", "1600");
  await tap("Save");
  expect(alerts()).toEqual([
    [
      "Make $1,600.00 Shopfront fascia's price?",
      "It's $1,480.00 now. 1 other line on this job is priced from it and will change too.",
    ],
  ]);
});

test("a line is done with though its product doesn't take its price", async () => {
  meanwhile({ product_id: "product-window", product_name: "Window graphic", price_source: "product" });
  await openLine();
  await type("Unit price (ex GST)", "300");
  user.answers = ["Save to Window vinyl"];
  business.faults.set({ fail: 503, paths: ["products:savePriceFromLine"] });
  await tap("Save");
  expect(alerts().at(-1)).toEqual([
    "The line is saved",
    expect.stringMatching(/^Its product may still have its old price\. /),
  ]);
  expect([line()?.attributes?.unit_price, isOpen()]).toEqual([300, false]);
});

test("a typed unit price is offered to the line's product", async () => {
  meanwhile({ product_id: "product-window", product_name: "Window graphic", price_source: "product" });
  await openLine();
  await type("Unit price (ex GST)", "260");
  await tap("Save");
  expect(business.calls("lines:repriceFromUnit")).toEqual([{ entityId: ID, typed: true }]);
  expect(business.calls("products:linePriceSave")).toEqual([{ lineId: ID }]);
  expect(line()?.attributes).toMatchObject({ line_total: 1040, price_source: "typed" });
});

test("when the line is made from something else, typed fields stay typed and the others follow", async () => {
  await openLine();
  await type("What is it?", "Frosted window");
  meanwhile({ product_id: "product-x", width_mm: 1000, unit_price: 300 }, "Window graphic");
  await act(refreshReads);
  await settle();
  expect(screen.getByLabelText("What is it?").props.value).toBe("Frosted window");
  expect(screen.getByLabelText("Width (mm)").props.value).toBe("1000");
  expect(screen.getByLabelText("Unit price (ex GST)").props.value).toBe("300");
});

test("every way out of a changed form asks first", async () => {
  await openLine();
  await type("How many", "5");
  await tap("Open the line below");
  expect(alerts()).toEqual([["Leave without saving?", "What you changed on this line isn't saved yet."]]);
  expect(screen.getByDisplayValue("5")).toBeVisible();
  user.answers = ["Leave it"];
  await tap("Open the line below");
  expect(screen.queryByDisplayValue("Window vinyl")).toBeNull();
  expect(line()?.attributes?.quantity).toBe(4);
  await tap("Open the line above");
  expect(screen.getByLabelText("How many").props.value).toBe("4");
});

test("somebody who can change nothing on the form closes it with Save", async () => {
  await business.signIn("printer");
  await open(`/jobs/line?id=${ID}&tab=details`);
  await tap("Save");
  expect(business.calls("entities:update")).toEqual([]);
  expect([alerts(), isOpen()]).toEqual([[], false]);
});

describe("a new line", () => {
  const added = () =>
    business.server.store
      .list(entities, { parentId: "job-1042" })
      .filter((one) => isLiveLine(one) && one._id.includes("new"))
      .map(({ name, attributes }) => ({ name, ...attributes }));

  test("is called after its material, until it has a name of its own, and tells what it comes to", async () => {
    await open("/jobs/line?jobId=job-1042&from=material");
    await tap(/^Corflute/);
    await type("Width (mm)", "600");
    await type("Height (mm)", "900");
    await type("How many", "2");
    await settle(500);
    expect(screen.getByText(/^Comes to \$\d+ \(\$\d+ each\), from the material\.$/)).toBeVisible();
    expect(screen.getByLabelText("What is it?").props.value).toMatch(/^Corflute/);
    await type("What is it?", "Yard sign");
    business.faults.set({ delay: 5_000, slow: ["lines:estimate"] });
    await tap("Add line");
    expect(added()).toEqual([expect.objectContaining({ name: "Yard sign", quantity: 2, width_mm: 600 })]);
    // Nobody sees any more what it would come to.
    expect(screen.queryByLabelText("Add line")).toBeNull();
  });

  test("whose answer got lost is added once, with what has been typed since", async () => {
    await open("/jobs/line?jobId=job-1042");
    await type("What is it?", "Yard sign");
    business.faults.set({ fail: "drop after saving", paths: ["lines:add", "entities:getDetail"] });
    await tap("Add line");
    await settle(15_000);
    expect(alertTitles()).toEqual(["That may not have saved"]);
    await type("Width (mm)", "600");
    business.faults.set({ fail: 503, paths: ["entities:update"], times: 1 });
    await tap("Add line");
    expect(alertTitles().at(-1)).toBe("That didn't save");
    await tap("Add line");
    expect(added()).toEqual([expect.objectContaining({ name: "Yard sign", width_mm: 600 })]);
    expect(screen.queryByLabelText("Add line")).toBeNull();
  });

  test("that got lost isn't taken for one of the same name that a colleague has added", async () => {
    await open("/jobs/line?jobId=job-1042");
    await type("What is it?", "Delivery");
    await type("How many", "2");
    const theirs = { kind: "item" as const, name: "Delivery", parentId: "job-1042", attributes: { quantity: 1 } };
    business.colleague(({ add }) => add(entities, { ...theirs, changedAt: Date.now() }));
    business.faults.set({ fail: "drop before saving", paths: ["lines:add"], times: 1 });
    await tap("Add line");
    await settle(3000);
    expect(alertTitles()).toEqual(["That didn't save"]);
    await tap("Add line");
    expect(added()).toEqual([expect.objectContaining({ quantity: 1 }), expect.objectContaining({ quantity: 2 })]);
  });
});
