import { act, fireEvent, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { phoneFiles } from "@/testing/phone/file-system";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { invoices } from "../../../sample-server/areas/invoices/tables";
import { quotes } from "../../../sample-server/areas/quotes/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const quotesOf = (projectId: string) => business.server.store.list(quotes, { projectId });
const stageOf = (id: string) => business.server.store.find(entities, id)?.stage;
const lostFor = (path: string) => business.faults.set({ fail: "drop after saving", paths: [path] });

async function openPapers(jobId: string) {
  await business.signIn("owner");
  await open(`/jobs/${jobId}?tab=money`);
}

/** Opens the e-mail of a job's quote, and adds somebody whom it goes to. */
async function writeQuoteMail(jobId: string, to: string) {
  await openPapers(jobId);
  await tap(/^Send quote/);
  await tap(/^Send from Zovri/);
  await type("Someone else's email address", to);
  await tap("Add");
}

test("a quote is marked once, however the signal is, and lines without a price are asked about", async () => {
  await openPapers("job-1070");
  user.answers = ["Carry on", "Send anyway"];
  // The first time it is refused, the second time it gets through and its answer doesn't.
  business.faults.set({ fail: "drop after saving", paths: ["quotes:send"], every: 2 });
  await tap(/^Send quote/);
  await tap(/^Just mark it as sent/);
  await settle(3000);
  expect(alertTitles()).toEqual(["Some items have no price", "Q1070 marked as sent"]);
  expect(quotesOf("job-1070")).toHaveLength(1);
  expect(stageOf("job-1070")).toBe("quote_sent");
  expect(screen.getByLabelText(/^Q1070, Sent .* Waiting to hear/)).toBeTruthy();
});

test("an e-mail that is being written stays when the customer says yes meanwhile, and goes out without a wait", async () => {
  await writeQuoteMail("job-1060", "minh@nguyengreengrocers.example");
  await type("The email", "Hi Minh, in three more colours.");
  business.colleague(({ patch }) => {
    for (const { _id } of quotesOf("job-1060")) patch(quotes, _id, { status: "accepted" });
    patch(entities, "job-1060", { stage: "in_progress" });
  });
  await act(refreshReads);
  await settle();
  expect(screen.queryByLabelText(/^Send quote/)).toBeNull();
  expect(screen.getByLabelText("The email")).toHaveDisplayValue("Hi Minh, in three more colours.");

  await tap(/^Send to/);
  const reads = () => [business.calls("quotes:forProject").length, business.calls("invoices:billing").length];
  const [quoteReads = 0, moneyReads] = reads();
  business.faults.set({ delay: 500 });
  await tap("Send");
  await settle(300);
  expect(alertTitles()).toEqual([expect.stringMatching(/^Q1060\S* sent$/)]);
  await settle(1000);
  expect(reads()).toEqual([quoteReads + 2, moneyReads]);
});

test("an e-mail that has gone isn't sent again, and one that may have gone only after a question", async () => {
  await writeQuoteMail("job-1061", "leasing@oakandash.example");
  await tap(/^Send to/);
  expect(screen.getByText(/Nothing has gone yet/)).toBeTruthy();
  business.faults.set({ fail: "drop before saving", paths: ["quotes:sendEmail"] });
  await tap("Send");
  await settle(3000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  expect(screen.queryByText(/Nothing has gone yet/)).toBeNull();
  lostFor("quotes:sendEmail");
  user.answers = ["Send it again"];
  await tap("Send");
  await settle(3000);
  expect(alertTitles().slice(1)).toEqual(["Send it again?", "Q1061-2 sent"]);
  expect(quotesOf("job-1061").at(-1)?.sentTo).toContain("leasing@oakandash.example");
});

test("a quote that somebody else has sent while its e-mail was written goes out again only after a question", async () => {
  await writeQuoteMail("job-1061", "leasing@oakandash.example");
  await tap(/^Send to/);
  await askAs("office", business.server).save("quotes:send", { projectId: "job-1061", unpricedOk: true });
  await tap("Send");
  expect(alerts().at(-1)).toEqual(["Send it again?", expect.stringMatching(/^Q1061\S* has been sent meanwhile\.$/)]);
  expect(business.calls("quotes:sendEmail")).toEqual([]);
  user.answers = ["Send it again"];
  await tap("Send");
  expect(alertTitles().at(-1)).toMatch(/^Q1061\S* sent$/);
});

test("a quote whose prices somebody else has changed since the user saw them goes out only after a question", async () => {
  await writeQuoteMail("job-1064", "office@stbrendans.example");
  await tap(/^Send to/);
  const [line] = business.server.store.list(entities, { parentId: "job-1064", kind: "item" });
  const attributes = { ...line?.attributes, line_total: 14_800 };
  business.colleague(({ patch }) => patch(entities, line?._id ?? "", { attributes }));
  await tap("Send");
  const question = [
    "Send it as it is now?",
    "The quote has changed meanwhile: it comes to $16,852.00 now, not $2,200.00.",
  ];
  expect(alerts().at(-1)).toEqual(question);
  expect(business.calls("quotes:sendEmail")).toEqual([]);
  expect(screen.getByText("$16,852.00")).toBeTruthy();
  user.answers = ["Send it"];
  await tap("Send");
  expect(alertTitles().at(-1)).toBe("Q1064-2 sent");
});

test("a quote whose prices somebody else has changed is marked as sent only after a question", async () => {
  await openPapers("job-1064");
  const [line] = business.server.store.list(entities, { parentId: "job-1064", kind: "item" });
  const attributes = { ...line?.attributes, line_total: 14_800 };
  business.colleague(({ patch }) => patch(entities, line?._id ?? "", { attributes }));
  await tap(/^Send quote/);
  await tap(/^Just mark it as sent/);
  expect(alertTitles()).toEqual(["Send it as it is now?"]);
  expect(business.calls("quotes:send")).toEqual([]);
});

test("whether an e-mail goes again is asked once, also where lines have no price", async () => {
  await writeQuoteMail("job-1070", "leasing@oakandash.example");
  await tap(/^Send to/);
  user.answers = ["Send anyway", "Send it again"];
  // The first time it is refused, the second time it gets lost.
  business.faults.set({ fail: "drop before saving", paths: ["quotes:sendEmail"], every: 2 });
  await tap("Send");
  await settle(3000);
  business.faults.set();
  await tap("Send");
  expect(alertTitles()).toEqual([
    "Some items have no price",
    "That may not have saved",
    "Send it again?",
    "Some items have no price",
    "Q1070 sent",
  ]);
});

test("what was changed after an e-mail whose answer got lost isn't said to have gone", async () => {
  await writeQuoteMail("job-1061", "leasing@oakandash.example");
  await type("The email", "It comes to $90.");
  await tap(/^Send to/);
  // Among the job's e-mails it can't be looked for, either.
  business.faults.set({ fail: "drop after saving", paths: ["quotes:sendEmail", "inbox:getThread"] });
  await tap("Send");
  await settle(10_000);
  business.faults.set();
  await tap("Back");
  await type("The email", "It comes to $900.");
  await tap(/^Send to/);
  await tap("Send");
  expect(alertTitles()).toEqual(["That may not have saved", "The first one did go out"]);
  await tap("Send");
  expect(business.calls("quotes:sendEmail").map(({ body }) => body)).toEqual(["It comes to $90.", "It comes to $900."]);
});

test("an e-mail that is being written isn't lost by a tap beside it", async () => {
  await openPapers("job-1060");
  await tap(/^Send quote/);
  await tap(/^Send from Zovri/);
  await type("The email", "Hi Minh, in three more colours.");
  await tap("Close");
  expect(alertTitles()).toEqual(["Leave without saving?"]);
  expect(screen.getByLabelText("The email")).toHaveDisplayValue("Hi Minh, in three more colours.");
  user.answers = ["Leave it"];
  await tap("Close");
  expect(screen.queryByLabelText("The email")).toBeNull();
});

test("a yes is noted once, and starts the work and the deposit invoice", async () => {
  await openPapers("job-1060");
  await tap(/^Q1060, Sent/);
  await tap("Mark accepted");
  await type("Their order number (optional)", " PO 9 ");
  lostFor("quotes:accept");
  fireEvent.press(screen.getAllByLabelText("Mark accepted").at(-1) as never);
  await settle(3000);
  const [deposit] = business.server.store.list(invoices, { projectId: "job-1060" });
  expect([stageOf("job-1060"), deposit?.customerPo]).toEqual(["in_progress", "PO 9"]);
  expect(alerts()).toEqual([
    ["Q1060 accepted", expect.stringMatching(/ and a \$[\d,]+\.\d\d deposit invoice is drafted/)],
  ]);
});

test("who adds an order number to a yes that did get through hears what is noted", async () => {
  await openPapers("job-1060");
  await tap(/^Q1060, Sent/);
  await tap("Mark accepted");
  await type("Who said yes (optional)", "Minh");
  business.faults.set({ fail: "drop after saving", paths: ["quotes:accept", "quotes:forProject"] });
  fireEvent.press(screen.getAllByLabelText("Mark accepted").at(-1) as never);
  await settle(5000);
  business.faults.set();
  await type("Their order number (optional)", "PO 9");
  fireEvent.press(screen.getAllByLabelText("Mark accepted").at(-1) as never);
  await settle(1000);
  expect(alerts()).toEqual([
    ["That may not have saved", expect.anything()],
    ["That didn't save", "Q1060 is accepted already, by Minh. What you've typed since isn't on the job."],
  ]);
});

test("among the papers the quote is as the job is now, though its figures are still those that were sent", async () => {
  business.colleague(({ patch }) => patch(entities, "job-1060", { name: "Truck wrap" }));
  await openPapers("job-1060");
  await tap(/^Quote, Q1060, as sent on/);
  await settle();
  const [paper] = [...phoneFiles].flatMap(([uri, content]) => (uri.endsWith("Quote.pdf") ? [content] : []));
  expect(paper).toContain("(Truck wrap) Tj");
});

test("who may not see prices finds the job sheet, and nothing with a price is asked for", async () => {
  await business.signIn("printer");
  await open("/jobs/job-1042?tab=files");
  expect(screen.getByLabelText(/^Job sheet/)).toBeTruthy();
  expect(screen.queryByLabelText(/^Invoice/)).toBeNull();
  for (const path of ["quotes:forProject", "quotes:checks", "documents:replyChoices"] as const)
    expect(business.calls(path)).toEqual([]);
});
