/*
 * Drives the approvals screen as an office user against a sample server whose requests can be
 * failed, delayed or lost, then checks both what shows and what reached the server. Changes made
 * through `business.colleague` alter the server's tables behind the screen's back, which is how
 * the tests get stale data on the phone. Most screen tests start with `openWith`, so that a label
 * finds exactly one card. The table tests go without a screen and call the wording functions
 * directly.
 */
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import type { Approval } from "@/records/approvals";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { approvals } from "../../../sample-server/areas/agent/tables";
import { threads } from "../../../sample-server/areas/inbox/tables";
import { draftOf, eventTime, whatHappens } from "./approval-words";

const business = sampleBusiness();
const DECIDE = "/api/approvals/decide";
const WORDS = "Your reply, to change before it goes";
const REPLY = "approval-1";

/** Opens the list with one draft alone on it. */
async function openWith(id: string) {
  // The other drafts are decided before signing in, so the first read of the list already holds
  // only this one.
  business.colleague(({ list, patch }) => {
    for (const { _id } of list(approvals)) if (_id !== id) patch(approvals, _id, { isDecided: true });
  }, "office");
  await business.signIn("office");
  return open("/approvals");
}

/**
 * Counts the replies stored in the thread by the words typed in the tests, so a reply sent twice
 * would show up as two.
 */
const sent = () =>
  business.server.store.find(threads, "thread-summit-10")?.messages.filter(({ body }) => body?.startsWith("On it"));

test("the office changes a drafted reply, and it goes out once though its answer got lost", async () => {
  await openWith(REPLY);
  expect(screen.getByText("Reply to Priya Raman · Re: Floor plan, third version")).toBeVisible();
  // A lone space differs from the draft, hence "Send my version", but trims to nothing, hence
  // disabled.
  await type(WORDS, " ");
  expect(screen.getByLabelText("Send my version")).toBeDisabled();
  await type(WORDS, "On it.");
  user.answers = ["Send"];
  // The server keeps the decision and only its answer is lost. To the phone this looks like a
  // failure, and simply sending again could deliver the reply twice.
  business.faults.set({ fail: "drop after saving", paths: [DECIDE] });
  await tap("Send my version");
  await settle(1000);
  // The question is the only alert: a lost answer to a decision that was saved must not be
  // reported as an error.
  expect(alerts()).toEqual([
    ["Send your version?", expect.stringMatching(/^It goes to Priya Raman, copied to .*, now, from your email\.$/)],
  ]);
  expect(sent()).toHaveLength(1);
  expect(screen.getByText("Nothing waiting")).toBeVisible();
  expect(screen.getByText("It's decided, but no answer came. Check that it went as you wanted.")).toBeVisible();
});

test("a drafted reply to an email that has been answered since goes out only for those who know", async () => {
  await openWith(REPLY);
  // The answer lands after the screen has read the thread. The first question therefore says
  // nothing of it, and only the fresh read before sending finds it.
  business.colleague(({ get, patch }) => {
    const { messages } = get(threads, "thread-summit-10");
    const answer = { _id: "answer", direction: "outbound", from: {}, sentAt: Date.now(), body: "One moves." } as const;
    patch(threads, "thread-summit-10", { messages: [...messages, answer] });
  });
  user.answers = ["Approve"];
  await tap("Approve and send");
  expect(alerts().at(-1)?.[1]).toBe("This email has been answered meanwhile. Read that first.");
  expect(business.sentTo(DECIDE)).toEqual([]);
  // By now the card knows of the answer, so the question mentions it and the check is passed over.
  // One request in all has gone out.
  user.answers = ["Approve"];
  await tap("Approve and send");
  expect(alerts().at(-1)?.[1]).toMatch(/from your email\. That email has been answered since this was drafted\.$/);
  expect(business.sentTo(DECIDE)).toHaveLength(1);
});

test("what a colleague has sent while a rejection got lost isn't called unsent", async () => {
  await openWith(REPLY);
  // The rejection never gets stored, yet the draft ends up decided, by the colleague. The phone
  // can't tell whose decision it was, so it must not claim that nothing was sent.
  business.faults.set({ fail: "drop before saving", paths: [DECIDE] });
  business.colleague(({ patch }) => patch(approvals, REPLY, { isDecided: true }));
  user.answers = ["Reject"];
  await tap("Reject");
  await settle(1000);
  expect(screen.queryByText("Rejected. Nothing was sent.")).toBeNull();
  expect(screen.getByText(/^It's decided, but no answer came\./)).toBeVisible();
});

test("a decision that failed keeps the words; one that went through can't be tapped again", async () => {
  await openWith(REPLY);
  await type(WORDS, "On it.");
  user.answers = ["Send"];
  // The failed attempt has to leave the typed words in place and the button usable, as the second
  // tap below needs both.
  business.faults.set({ fail: 503, paths: [DECIDE] });
  await tap("Send my version");
  expect(alertTitles()).toContain("That didn't save");
  expect(screen.getByLabelText(WORDS).props.value).toBe("On it.");

  // The list can't be read again, so the card stays.
  business.faults.set({ fail: 503, paths: ["agent:listApprovals"] });
  // This attempt goes through. The card is still there only because the list can't be read, and
  // the "done" in its record keeps both buttons disabled.
  await tap("Send my version");
  await settle(1000);
  expect(screen.getByLabelText("Send my version")).toBeDisabled();
  expect(screen.getByLabelText("Reject")).toBeDisabled();
});

test("while one draft goes out, the words of the next can be changed", async () => {
  await business.signIn("office");
  await open("/approvals");
  // Holds the first decision open while the second card is looked at.
  business.faults.set({ delay: 5000, paths: [DECIDE] });
  user.answers = ["Approve"];
  fireEvent.press(screen.getAllByLabelText("Approve and send")[0] as never);
  await settle();
  // Matches the end of the label, which is the same for replies and for other messages.
  const [goesOut, next] = screen.getAllByLabelText(/, to change before it goes$/);
  expect([goesOut, next].map((words) => words?.props.editable)).toEqual([false, true]);
});

test("a draft that is left half written, or on its way, is found so again", async () => {
  await openWith(REPLY);
  // Replacing the route takes the screen away and brings up a new one, so whatever is still there
  // was kept outside the card's own state.
  const stepOut = async () => {
    act(() => router.replace("/todos"));
    await settle();
    act(() => router.replace("/approvals"));
    await settle();
  };
  await type(WORDS, "On it.");
  await stepOut();
  expect(screen.getByLabelText(WORDS).props.value).toBe("On it.");

  user.answers = ["Send"];
  // The delay leaves time to step out and back before the request fails.
  business.faults.set({ fail: "drop before saving", paths: [DECIDE], delay: 2000 });
  await tap("Send my version");
  await stepOut();
  // The new card isn't busy itself; the "under way" in the kept record disables its button.
  expect(screen.getByLabelText("Send my version")).toBeDisabled();
  await settle(5000);
  // The failure was handled by the card that had gone, and it still reaches the new one through
  // the shared record. The words are there, and nothing was sent.
  expect(screen.getByLabelText("Send my version")).toBeEnabled();
  expect([screen.getByLabelText(WORDS).props.value, sent()]).toEqual(["On it.", []]);
});

test("a draft that a colleague has decided says so", async () => {
  await openWith(REPLY);
  business.colleague(({ patch }) => patch(approvals, REPLY, { isDecided: true }));
  // The screen still shows the draft as waiting, so the refusal has to come from the server.
  user.answers = ["Approve"];
  await tap("Approve and send");
  expect(alerts().at(-1)).toEqual(["That didn't save", "This was decided already."]);
});

test("what was written into a draft that is decided on another phone meanwhile can still be read", async () => {
  await openWith(REPLY);
  await type(WORDS, "On it, from the ladder.");
  business.colleague(({ patch }) => patch(approvals, REPLY, { isDecided: true }));
  // Reading again drops the draft from the list and its card with it. The typed words must then
  // turn up outside any card, until they are put away.
  await act(async () => void refreshReads());
  await settle();
  expect(screen.queryByLabelText(WORDS)).toBeNull();
  expect(screen.getByText("On it, from the ladder.")).toBeVisible();
  await tap("Put away");
  expect(screen.queryByText("On it, from the ladder.")).toBeNull();
});

/**
 * The summary is a phrase that no other path produces, so seeing it proves that the heading fell
 * back to it.
 */
const approval = (kind: string, payload: Approval["payload"]): Approval => ({
  _id: "one",
  kind,
  summary: "As the server says",
  _creationTime: 0,
  payload,
});

// The ids of 15 and 16 characters sit on either side of the shortest that counts as a thread. The
// last two cases have no recipient to name.
test.each([
  [{ to: ["dan.kowalski@else.example"] }, "Email Dan Kowalski"],
  [{ to: ["dan@else.example"], threadId: "fifteen-letters" }, "Email Dan"],
  [{ to: ["dan@else.example"], threadId: "sixteen-letters-" }, "Reply to Dan"],
  [{ to: ["@else.example"], subject: " Doors " }, "Email @else.example · Doors"],
  [{}, "As the server says"],
  [undefined, "As the server says"],
])("%j is headed %s", (payload, heading) => {
  expect(draftOf(approval("send_email", payload)).heading).toBe(heading);
});

// The addresses differ in case on purpose. Grace is among the copies, so the Cc row beside them is
// empty, but the question uses the full `cc`. It gives her address, because `copies` isn't
// searched for names.
test("paperwork names each colleague who gets a copy once, and all of them in the question", () => {
  const draft = draftOf(
    approval("send_quote_email", {
      to: ["A@else.example"],
      cc: ["grace@our.example"],
      people: { to: [{ name: "Accounts", email: "a@else.example" }] },
      copies: [{ name: "Grace", email: "Grace@our.example" }],
    }),
  );
  expect([draft.to, draft.ccBesideCopies, draft.copied]).toEqual(["Accounts", "", "Grace"]);
  expect(whatHappens(draft, "send_quote_email")).toBe(
    "It goes to Accounts, copied to grace@our.example, now, with the PDF attached.",
  );
});

// Covers an end on the same day, one past midnight, an unreadable end, an unreadable start and no
// start at all.
test.each([
  [{ startIso: "2026-03-05T09:00", endIso: "2026-03-05T10:30" }, "Thu 5 Mar, 9:00 am – 10:30 am"],
  [{ startIso: "2026-03-05T21:00", endIso: "2026-03-06T02:00" }, "Thu 5 Mar, 9:00 pm to Fri 6 Mar, 2:00 am"],
  [{ startIso: "2026-03-05T09:00", endIso: "later" }, "Thu 5 Mar, 9:00 am"],
  [{ startIso: "after lunch" }, "after lunch"],
  [{}, ""],
])("an event of %j is at %s", (payload, words) => {
  expect(eventTime(payload)).toBe(words);
});

test("the e-mail that a draft answers doesn't push another button under the finger", async () => {
  // Only the thread is slow, so the card and its buttons are there well before the email that it
  // answers.
  business.faults.set({ delay: 2000, slow: ["inbox:getThread"] });
  await openWith(REPLY);
  await settle(400);
  expect(screen.getByLabelText("Approve and send")).toBeEnabled();
  expect(screen.queryByTestId("resting")).toBeNull();
  // Goes in small steps to look right after the email has appeared and moved the buttons down,
  // which is when they have to rest.
  while (!screen.queryByText("Open the email")) await settle(20);
  expect(screen.getByTestId("resting")).toBeTruthy();
});
