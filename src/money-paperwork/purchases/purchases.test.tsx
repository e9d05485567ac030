import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { purchases } from "../../../sample-server/areas/purchases/tables";

const business = sampleBusiness();
const order = (id: string) => business.server.store.list(purchases, { _id: id })[0];

test("an order is started once, filled and placed, however the signal is", async () => {
  await business.signIn("owner");
  const app = await open("/purchases/new?projectId=job-1050");
  await type("Supplier", "Corner Timber");
  business.faults.set({ fail: "empty after saving", paths: ["purchases:create"] });
  await tap("Start the order");
  await settle(3000);
  expect(business.calls("purchases:create")).toHaveLength(1);
  const id = app.getPathname().split("/").at(-1) ?? "";
  expect(order(id)).toMatchObject({ supplierName: "Corner Timber", projectId: "job-1050", status: "draft" });

  business.faults.set();
  await tap("Add line");
  await type("What", "Pine battens");
  await type("How many", "1,5");
  await tap("Add to order");
  expect(alerts().at(-1)?.[1]).toBe("“1,5” isn't a number.");
  await type("How many", "12");
  await type("Cost each (ex GST)", "$4.35");
  business.faults.set({ fail: "drop after saving", paths: ["purchases:addLine"] });
  await tap("Add to order");
  await settle(3000);
  expect(order(id)?.lines).toHaveLength(1);
  expect(screen.getAllByText("$52.20")).toHaveLength(2);
  business.faults.set({ fail: "drop after saving", paths: ["purchases:setStatus"] });
  user.answers = ["Yes"];
  await tap("Mark as ordered");
  await settle(3000);
  expect(order(id)?.status).toBe("ordered");
  expect(alertTitles().at(-1)).toBe("Mark as ordered?");
});

test("a line whose answer got lost is found though a colleague has taken another one off", async () => {
  await business.signIn("owner");
  await open("/purchases/purchase-14");
  const lines = order("purchase-14")?.lines ?? [];
  business.colleague(({ patch }) => patch(purchases, "purchase-14", { lines: lines.slice(1) }));
  await tap("Add line");
  await type("What", "Pine battens");
  business.faults.set({ fail: "drop after saving", paths: ["purchases:addLine"] });
  await tap("Add to order");
  await settle(3000);
  expect(alerts()).toEqual([]);
  expect(order("purchase-14")?.lines).toHaveLength(lines.length);
});

test("an order whose start got no answer isn't started again from a form that was put away", async () => {
  await business.signIn("owner");
  const begin = async () => {
    const app = await open("/purchases/new?projectId=job-1050");
    await type("Supplier", "Hill Steel");
    return app;
  };
  const app = await begin();
  business.faults.set({ delay: 1000, fail: "drop after saving", paths: ["purchases:create"] });
  await tap("Start the order");
  await settle(350);
  // Nor can anybody look whether it was.
  business.faults.set({ fail: "drop after saving", paths: ["purchases:create", "purchases:list"] });
  await settle(7000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  app.unmount();

  business.faults.set();
  await begin();
  await tap("Start the order");
  await settle(1000);
  expect(screen.getByText("Hill Steel")).toBeVisible();
  expect(business.server.store.list(purchases, { supplierName: "Hill Steel" })).toHaveLength(1);
});

test("an order doesn't go to its supplier without the line that is being typed", async () => {
  await business.signIn("owner");
  await open("/purchases/purchase-14");
  await tap("Add line");
  await type("What", "Pine battens");
  await tap(/^Send to supplier/);
  await tap(/^Draft in .* instead/);
  expect(alertTitles()).toEqual(Array(2).fill("“Pine battens” isn't on the order yet"));
  expect(business.calls("purchases:emailPreview")).toEqual([]);
  await tap("Add to order");
  await tap(/^Send to supplier/);
  expect(screen.getByText("Send PO2214")).toBeVisible();
});

test("a half-typed line stays for whoever leaves its order, and is added once though it was left on its way", async () => {
  const id = "purchase-14";
  await business.signIn("owner");
  await open(`/purchases/${id}`);
  const leaveAndReturn = async () => {
    act(() => router.back());
    await settle();
    expect(screen.queryByLabelText("What")).toBeNull();
    act(() => router.push(`/purchases/${id}`));
    await settle();
  };
  await tap("Add line");
  await type("What", "Pine battens");
  await leaveAndReturn();
  business.faults.set({ delay: 2000, paths: ["purchases:addLine"] });
  await tap("Add to order");
  await leaveAndReturn();
  await tap("Add to order");
  await settle(1000);
  expect(screen.queryByLabelText("What")).toBeNull();

  await tap("Add line");
  await type("What", "Tape");
  business.faults.set({ fail: "drop after saving", paths: ["purchases:addLine", "purchases:get"] });
  await tap("Add to order");
  await settle(7000);
  business.faults.set();
  await leaveAndReturn();
  await tap("Add to order");
  expect(order(id)?.lines.slice(1)).toMatchObject([{ description: "Pine battens" }, { description: "Tape" }]);
});

test("an order that may have gone to its supplier isn't sent again without a question", async () => {
  const id = "purchase-crane";
  await business.signIn("owner");
  await open(`/purchases/${id}`);
  await tap(/^Send to supplier/);
  await type("Someone else's email address", "crew@skyhook.example");
  await tap("Add");
  // Whoever is typed gets it without another tap on "Add".
  await type("Someone else's email address", "boss@skyhook");
  await tap("Send to 2 people");
  expect(alerts().at(-1)?.[1]).toMatch(/^“boss@skyhook” isn't a whole email address/);
  await type("Someone else's email address", "boss@skyhook.example");
  await tap("Send to 3 people");
  business.faults.set({ fail: "drop after saving", paths: ["purchases:sendEmail"] });
  await tap("Send");
  await settle(3000);
  expect(alertTitles().at(-1)).toBe("That may not have saved");
  business.faults.set();
  await tap("Send");
  expect(alertTitles().at(-1)).toBe("Send it again?");
  expect(business.calls("purchases:sendEmail")).toEqual([
    expect.objectContaining({ cc: expect.arrayContaining(["boss@skyhook.example"]) }),
  ]);
});

test("an order that somebody else has placed while its e-mail was open goes out again only after a question", async () => {
  await business.signIn("owner");
  await open("/purchases/purchase-14");
  await tap(/^Send to supplier/);
  business.colleague(({ patch }) => patch(purchases, "purchase-14", { status: "ordered" }));
  await act(refreshReads);
  await tap(/^Send to 2/);
  await tap("Send");
  expect(alerts().at(-1)).toEqual([
    "Send it again?",
    "PO2214 has been placed meanwhile, so it may have gone to the supplier already.",
  ]);
  expect(business.calls("purchases:sendEmail")).toEqual([]);
  user.answers = ["Send it again"];
  // That the order is placed doesn't tell any more that this e-mail went.
  business.faults.set({ fail: "drop before saving", paths: ["purchases:sendEmail"], times: 1 });
  await tap("Send");
  await settle(3000);
  expect(alertTitles().at(-1)).toBe("That may not have saved");
  await tap("Send");
  expect(alertTitles().at(-1)).toBe("PO2214 sent");
  expect(business.calls("purchases:sendEmail")).toHaveLength(2);
});

test("an order that never went isn't said to be sent because a colleague marks it as ordered", async () => {
  await business.signIn("owner");
  await open("/purchases/purchase-14");
  await tap(/^Send to supplier/);
  await tap(/^Send to 2/);
  business.faults.set({ fail: "drop before saving", delay: 1000, paths: ["purchases:sendEmail"] });
  await tap("Send");
  await settle(300);
  business.colleague(({ patch }) => patch(purchases, "purchase-14", { status: "ordered" }));
  await settle(5000);
  expect(business.calls("purchases:sendEmail")).toHaveLength(1);
  expect(alertTitles()).toEqual(["That may not have saved"]);
});

test("an order whose lost e-mail did go isn't called placed once somebody has cancelled it", async () => {
  await business.signIn("owner");
  await open("/purchases/purchase-14");
  await tap(/^Send to supplier/);
  await tap(/^Send to 2/);
  business.faults.set({ fail: "drop after saving", delay: 1000, paths: ["purchases:sendEmail"] });
  await tap("Send");
  while (business.server.store.find(purchases, "purchase-14")?.status === "draft") await settle(10);
  business.colleague(({ patch }) => patch(purchases, "purchase-14", { status: "cancelled" }));
  await settle(5000);
  expect(alerts()).toEqual([["PO2214 sent", expect.not.stringContaining("placed")]]);
});

test("an order that somebody else has changed while its e-mail was open goes out only after a question", async () => {
  await business.signIn("owner");
  await open("/purchases/purchase-14");
  await tap(/^Send to supplier/);
  business.colleague(({ patch }) => patch(purchases, "purchase-14", { deliverTo: "The site, Gate 4" }));
  await tap(/^Send to 2/);
  await tap("Send");
  expect(alerts().at(-1)).toEqual(["Send it as it is now?", "PO2214 has changed meanwhile."]);
  expect(business.calls("purchases:sendEmail")).toEqual([]);
});

test("supplier items that can't be read aren't said to be missing, and those that are there don't wait", async () => {
  await business.signIn("owner");
  await open("/purchases/purchase-1");
  business.faults.set({ fail: 503, paths: ["materialTypes:list"] });
  await tap("Add line");
  await tap("Pick from supplier items");
  await settle(5000);
  expect(screen.queryByText(/^No supplier items yet/)).toBeNull();
  business.faults.set({ delay: 1000, paths: ["materialTypes:list"] });
  await tap("Try again");
  await settle(1000);
  await tap(/^BANNER STAND/);
  await tap("Pick another of their items");
  expect(screen.getByLabelText(/^BANNER STAND/)).toBeVisible();
});

test("what is being written for an order stays when it arrives meanwhile", async () => {
  const arrive = async (id: string) => {
    business.colleague(({ patch }) => patch(purchases, id, { status: "received" }));
    await act(refreshReads);
    await settle();
    expect(screen.getByLabelText("Cancel order")).toBeTruthy();
  };
  await business.signIn("owner");
  await open("/purchases/purchase-crane");
  await tap(/^Send to supplier/);
  await type("The email", "Could it come at six?");
  await arrive("purchase-crane");
  expect(screen.getByDisplayValue("Could it come at six?")).toBeVisible();

  await open("/purchases/purchase-1");
  await tap("Add line");
  await type("What", "Pine battens");
  await arrive("purchase-1");
  expect(screen.getByDisplayValue("Pine battens")).toBeVisible();
});

test("a line that was given up is there for second thoughts, until its page is left", async () => {
  const openForm = async () => {
    await tap("Add line");
    return screen.getByLabelText("What").props.value;
  };
  await business.signIn("owner");
  await open("/purchases/purchase-1");
  await tap("Add line");
  await type("What", "Pine battens");
  await tap("Cancel");
  expect(await openForm()).toBe("Pine battens");
  await tap("Cancel");
  await open("/purchases/purchase-1");
  expect(await openForm()).toBe("");
});

test("what is changed on a line after a lost try isn't taken for ordered", async () => {
  const id = "purchase-1";
  await business.signIn("owner");
  await open(`/purchases/${id}`);
  await tap("Add line");
  await type("What", "Pine battens");
  business.faults.set({ fail: "drop after saving", paths: ["purchases:addLine", "purchases:get"] });
  await tap("Add to order");
  await settle(7000);
  business.faults.set();
  await type("How many", "12");
  await tap("Add to order");
  expect(alerts().at(-1)).toEqual([
    "The first one was added",
    "“Pine battens” is on the order already, as you typed it first. What you've changed since isn't.",
  ]);
  expect(order(id)?.lines.filter(({ description }) => description === "Pine battens")).toMatchObject([{ quantity: 1 }]);
});

test("a line that got lost isn't taken for more of the same that a colleague has put on the order", async () => {
  const id = "purchase-5";
  await business.signIn("owner");
  await open(`/purchases/${id}`);
  await tap("Add line");
  await type("What", "Tape");
  await type("How many", "12");
  business.colleague(({ patch }) =>
    patch(purchases, id, { lines: [...(order(id)?.lines ?? []), { description: "Tape", quantity: 1 }] }),
  );
  business.faults.set({ fail: "drop before saving", paths: ["purchases:addLine"], times: 1 });
  await tap("Add to order");
  await settle(3000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  await tap("Add to order");
  expect(order(id)?.lines.slice(-2)).toMatchObject([{ quantity: 1 }, { quantity: 12 }]);
});

test("an order of which the server leaves out most can still be opened", async () => {
  const id = "purchase-1";
  business.colleague(({ patch }) => patch(purchases, id, { supplierName: undefined, supplierId: undefined }));
  await business.signIn("owner");
  await open(`/purchases/${id}`);
  expect(screen.getByText("Unnamed supplier")).toBeTruthy();
});

test("a line that somebody else has moved up is the one that comes off", async () => {
  const id = "purchase-1";
  await business.signIn("owner");
  await open(`/purchases/${id}`);
  const [, second, third] = order(id)?.lines ?? [];
  business.colleague(({ get, patch }) => patch(purchases, id, { lines: get(purchases, id).lines.slice(1) }));
  user.answers = ["Remove"];
  const row = screen.getByLabelText(new RegExp(`^${second?.description}`));
  fireEvent(row, "accessibilityAction", { nativeEvent: { actionName: "longpress" } });
  await settle();
  expect(order(id)?.lines.map(({ description }) => description)).toEqual([third?.description]);
});

test("who sees no prices sees what comes, and no amount is asked for", async () => {
  await business.signIn("installer");
  await open("/jobs/job-1042?tab=costs");
  expect(business.calls("purchases:list")).toEqual([]);
  // A link can still lead to an order.
  await open("/purchases/purchase-1");
  expect(screen.getByText("Lines")).toBeTruthy();
  expect(screen.queryByText(/\$/)).toBeNull();
});

test("the day that an order is wanted by isn't called unsaved when only the answer got lost", async () => {
  const id = "purchase-1";
  await business.signIn("owner");
  await open(`/purchases/wanted?purchaseId=${id}&value=${order(id)?.expectedAt}`);
  business.faults.set({ fail: "drop after saving", paths: ["purchases:update"] });
  user.answers = ["Clear"];
  await tap("Clear the date");
  await settle(1000);
  expect(order(id)?.expectedAt).toBeUndefined();
  expect(alertTitles()).toEqual(["Clear the date?"]);
});
