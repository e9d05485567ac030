import { act, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { invoices, payments } from "../../../sample-server/areas/invoices/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
/** One open deposit of $6,752.69. */
const MONEY = "/jobs/job-1043?tab=money";
const received = () =>
  business.server.store.list(payments, { invoiceId: "invoice-1043-1" }).map(({ amount }) => amount);

test("a payment without an answer is looked for before anything is recorded again", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Record a payment");
  await type("Amount paid (inc GST)", "1250,50");
  await tap("Record");
  expect(alerts().at(-1)?.[1]).toBe("How much came in? Type the amount that was paid.");

  await type("Amount paid (inc GST)", "$1,250.50");
  business.faults.set({ fail: "drop after saving", paths: ["invoices:recordPayment", "invoices:forProject"] });
  await tap("Record");
  await settle(20_000);
  expect(alertTitles().at(-1)).toBe("That may not have saved");
  business.faults.set();
  await type("Amount paid (inc GST)", "1300");
  await tap("Record");
  expect(alerts().at(-1)).toEqual([
    "The first one was recorded",
    "$1,250.50 is noted against JI1043 already. What you've changed since isn't.",
  ]);
  expect(received()).toEqual([125_050]);

  await tap("Not now");
  await tap("Record a payment");
  await type("Amount paid (inc GST)", "5502.20");
  await tap("Record");
  expect(alerts().at(-1)?.[0]).toBe("More than is owing?");
  expect(received()).toEqual([125_050]);
  await type("Amount paid (inc GST)", "5502.19");
  business.faults.set({ fail: "empty after saving", paths: ["invoices:recordPayment"] });
  await tap("Record");
  await settle(3000);
  expect(alerts().at(-1)).toEqual(["JI1043 is paid", "Nothing is left owing on this invoice."]);
  expect(received()).toEqual([125_050, 550_219]);
});

test("money that somebody else has noted meanwhile isn't noted twice without a question", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Record a payment");
  business.colleague(({ add }) =>
    add(payments, { invoiceId: "invoice-1043-1", amount: 200_000, paidAt: Date.now(), method: "bank" }),
  );
  await tap("Record");
  expect(alerts().at(-1)?.[1]).toBe("$4,752.69 is owing on JI1043. Record $6,752.69 anyway?");
  expect(received()).toEqual([200_000]);
  // A part of it leaves enough owing for the same once more.
  await type("Amount paid (inc GST)", "2000");
  await tap("Record");
  expect(alerts().at(-1)).toEqual([
    "Is it the same money?",
    "$2,000.00 has been noted against JI1043 meanwhile. Record it once more?",
  ]);
  expect(received()).toEqual([200_000]);
});

test("money that never got noted isn't taken for as much that somebody else has paid", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Record a payment");
  await type("Amount paid (inc GST)", "400");
  await type("Their reference (optional)", "EFT 7781");
  business.faults.set({ fail: "drop before saving", delay: 1000, paths: ["invoices:recordPayment"] });
  await tap("Record");
  await settle(300);
  const other = { amount: 40_000, paidAt: Date.now(), method: "bank", reference: "EFT 9012" } as const;
  business.colleague(({ add }) => add(payments, { invoiceId: "invoice-1043-1", ...other }));
  await settle(5000);
  expect(business.calls("invoices:recordPayment")).toHaveLength(1);
  expect(alertTitles()).toEqual(["That didn't save"]);
});

test("a payment that is being typed is still there for whoever looks at another tab, until it is noted", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Record a payment");
  await type("Amount paid (inc GST)", "400");
  const lookElsewhere = async () => {
    await tap(/^Overview/);
    expect(screen.queryByDisplayValue("400")).toBeNull();
    await tap(/^More of this job/);
    await tap(/^Quote \/ invoice/);
  };
  await lookElsewhere();
  expect(screen.getByDisplayValue("400")).toBeVisible();

  business.faults.set({ delay: 2000, paths: ["invoices:recordPayment"] });
  await tap("Record");
  await lookElsewhere();
  await tap("Record");
  await settle(5000);
  expect(alertTitles()).toEqual(["Payment recorded"]);
  expect(received()).toEqual([40_000]);
  expect(screen.getByLabelText("Record a payment")).toBeVisible();
});

test("a payment that is being typed stays while somebody else settles the invoice", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Record a payment");
  await type("Their reference (optional)", "EFT 7781");
  business.colleague(({ add }) =>
    add(payments, { invoiceId: "invoice-1043-1", amount: 675_269, paidAt: Date.now(), method: "bank" }),
  );
  await act(refreshReads);
  await settle();
  expect(screen.getByLabelText(/^JI1043, .*, Paid$/)).toBeVisible();
  expect(screen.getByDisplayValue("EFT 7781")).toBeVisible();
});

test("a draft that somebody else has changed isn't issued for another amount than the user was told", async () => {
  await business.signIn("owner");
  await open("/jobs/job-1049?tab=money");
  business.colleague(({ patch }) => patch(invoices, "invoice-1049-1", { gst: 10_000 }));
  user.answers = ["Issue invoice"];
  await tap("Issue invoice");
  expect(alerts().at(-1)).toEqual([
    "That didn't save",
    "JI1049 has changed meanwhile: it comes to $739.37 with GST now. Look at it again.",
  ]);
  expect(business.calls("invoices:issue")).toEqual([]);
  expect(screen.getAllByText("$739.37").length).toBeGreaterThan(0);
});

test("an invoice whose e-mail went without an answer is said to be sent", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Send from Zovri");
  await tap(/^Send to /);
  business.faults.set({ fail: "drop after saving", paths: ["invoices:sendEmail"] });
  await tap("Send");
  await settle(3000);
  expect(alertTitles()).toEqual(["JI1043 sent"]);
});

test.each([
  ["the invoice to somebody else", "invoices:sendEmail", "accounts@customer.example"],
  ["another paper to them, and names it", "quotes:sendEmail", undefined],
] as const)(
  "an invoice that never went isn't said to be sent when a colleague sends %s",
  async (_what, path, other) => {
    await business.signIn("owner");
    await open(MONEY);
    await tap("Send from Zovri");
    await tap(/^Send to /);
    business.faults.set({ fail: "drop before saving", delay: 1000, paths: ["invoices:sendEmail"] });
    await tap("Send");
    await settle(300);
    const colleague = askAs("owner", business.server);
    const ids = { jobId: "job-1043", invoiceId: "invoice-1043-1" };
    const { people, sender: via } = await colleague.read("invoices:emailPreview", ids);
    const to = other ? [other] : people?.to.map(({ email }) => email);
    const mail = { jobId: "job-1043", to, cc: [], subject: "JI1043", body: "You get JI1043 tomorrow.", via };
    await colleague.save(path, path === "invoices:sendEmail" ? { ...ids, ...mail } : { ...mail, unpricedOk: true });
    await settle(5000);
    expect(business.calls("invoices:sendEmail")).toHaveLength(1);
    expect(alertTitles()).toEqual(["That may not have saved"]);
  },
);

test("an invoice that may have gone to the customer isn't sent again without a question", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Send from Zovri");
  await tap(/^Send to /);
  business.faults.set({ fail: "drop before saving", paths: ["invoices:sendEmail"] });
  await tap("Send");
  await settle(3000);
  expect(alertTitles().at(-1)).toBe("That may not have saved");
  business.faults.set();
  // Who has left the job meanwhile is asked as well.
  await open(MONEY);
  await tap("Send from Zovri");
  await tap(/^Send to /);
  await tap("Send");
  expect(alertTitles().at(-1)).toBe("Send it again?");
  expect(business.calls("invoices:sendEmail")).toHaveLength(1);
  user.answers = ["Send it again"];
  await tap("Send");
  expect(alertTitles().at(-1)).toBe("JI1043 sent");
});

test("an invoice that somebody else has sent while its e-mail was open goes out again only after a question", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Send from Zovri");
  await tap(/^Send to /);
  const colleague = askAs("owner", business.server);
  const ids = { jobId: "job-1043", invoiceId: "invoice-1043-1" };
  const { subject, body } = await colleague.read("invoices:emailPreview", ids);
  await colleague.save("invoices:sendEmail", { ...ids, to: ["accounts@customer.example"], cc: [], subject, body });
  await tap("Send");
  expect(alerts().at(-1)).toEqual(["Send it again?", "JI1043 has been sent meanwhile."]);
  expect(business.calls("invoices:sendEmail")).toEqual([]);
  user.answers = ["Send it again"];
  // The colleague's isn't taken for one that got lost.
  business.faults.set({ fail: "drop before saving", paths: ["invoices:sendEmail"] });
  await tap("Send");
  await settle(3000);
  expect(alertTitles().slice(-2)).toEqual(["Send it again?", "That may not have saved"]);
  business.faults.set();
  user.answers = ["Send it again"];
  await tap("Send");
  expect(alertTitles().at(-1)).toBe("JI1043 sent");
  // One that went before isn't in the way of the next, though the phone's clock is behind the server's.
  jest.setSystemTime(Date.now() - 120_000);
  await tap("Send from Zovri");
  await tap(/^Send to /);
  await tap("Send");
  expect(alertTitles().slice(-2)).toEqual(["JI1043 sent", "JI1043 sent"]);
});

test("an invoice that somebody else has changed while its e-mail was open goes out only after a question", async () => {
  await business.signIn("owner");
  await open(MONEY);
  await tap("Send from Zovri");
  await tap(/^Send to /);
  business.colleague(({ patch }) => patch(invoices, "invoice-1043-1", { gst: 0 }));
  await tap("Send");
  expect(alerts().at(-1)).toEqual([
    "Send it as it is now?",
    "JI1043 has changed meanwhile: it comes to $6,138.81 now, not $6,752.69.",
  ]);
  expect(business.calls("invoices:sendEmail")).toEqual([]);
});

test("a draft in the mailbox whose answer got lost isn't said to be missing", async () => {
  await business.signIn("owner");
  await open(MONEY);
  business.faults.set({ fail: "drop after saving", paths: ["/api/jobs/job-1043/outlook-draft"] });
  await tap("Put in Outlook");
  await settle(3000);
  expect(alerts()).toEqual([
    ["JI1043 may be in Outlook", "No answer came, so it may be in your Outlook drafts already: look there first."],
  ]);
});

test("a cancelled invoice comes back under its number, and a link that isn't to a web page isn't offered", async () => {
  business.colleague(({ patch }) =>
    patch(invoices, "invoice-1043-1", { xero: { state: "synced", url: "javascript:alert(1)" } }),
  );
  await business.signIn("owner");
  await open(MONEY);
  expect(screen.getByText("In Xero")).toBeTruthy();
  expect(screen.queryByText("Open in Xero")).toBeNull();
  user.answers = ["Cancel invoice", "Bring it back"];
  business.faults.set({ fail: "drop after saving", paths: ["invoices:voidInvoice", "invoices:reopen"] });
  await tap("Cancel invoice");
  await settle(3000);
  await tap("Bring back to change");
  await settle(3000);
  expect(alertTitles()).toEqual(["Cancel JI1043?", "Bring back JI1043 to change?", "JI1043 is open to change"]);
  expect(screen.getByText("JI1043 is open to change. Issue it again when it's right.")).toBeTruthy();
});
