import type { FeedJob, FeedRequest } from "@/records/feed-cards";
import type { FillIn } from "@/records/job-suggestions";
import { alertDetail, fillInDetail, jobDate, quoteWords, requestPills } from "./card-words";

const now = new Date("2026-03-05T10:00").getTime();
const daysAgo = (days: number) => now - days * 86_400_000;

test.each<[string, Partial<FeedRequest>, string[]]>([
  [
    "an alert speaks for what is needed",
    { alert: "Needs it today", soon: true, reasons: ["Needed Friday", "New"] },
    ["!Needs it today", "New"],
  ],
  ["without one it is needed soon", { soon: true, reasons: ["Needed Friday"] }, ["!Needed soon", "Needed Friday"]],
  ["two days are no long wait", { waitingDays: 2 }, ["Waiting 2 days for a quote"]],
  ["three are", { waitingDays: 3, chased: true }, ["!Waiting 3 days for a quote", "!They chased"]],
  ["a wait is told once", { waitingDays: 1, reasons: ["Waiting since Monday"] }, ["Waiting since Monday"]],
  ["a day", { waitingDays: 1 }, ["Waiting a day for a quote"]],
])("the pills of a request: %s", (_what, request, pills) => {
  const found = requestPills({ id: "1", title: "Signs", ...request });
  expect(found.map(({ label, urgent }) => (urgent ? `!${label}` : label))).toEqual(pills);
});

test.each([
  [{ askedAt: daysAgo(0.9) }, "They're waiting on a quote", "Asked today", false],
  [{ askedAt: daysAgo(1.9), customer: "Mill" }, "They're waiting on a quote", "Asked yesterday", false],
  [
    { askedAt: daysAgo(2), customer: "Dana", chased: true },
    "Dana is waiting on a quote",
    "Waiting 2 days · they've chased",
    true,
  ],
  [{ askedAt: daysAgo(3) }, "They're waiting on a quote", "Waiting 3 days", true],
])("a quote that is owed since %j", (quote, title, detail, urgent) => {
  expect(quoteWords(quote, "Mill", now)).toEqual({ title, detail, urgent });
});

test("a job's date tells when it has passed, and whether it can be changed here", () => {
  const date = (job: Partial<FeedJob>) => jobDate({ id: "1", name: "Signs", date: "2026-03-02", ...job }, now);
  expect(date({ dateKey: "due_date", canBeOverdue: true })).toEqual({
    label: "Overdue · Mon 2 Mar",
    said: "Due: Mon 2 Mar, overdue",
    isOverdue: true,
    key: "due_date",
  });
  expect(date({ dateKey: "pickup", dateLabel: "Pick-up" })).toMatchObject({ label: "Mon 2 Mar", key: undefined });
  expect(date({ date: "soon", canBeOverdue: true })).toMatchObject({ label: "soon", isOverdue: false });
});

test("a late job's alert is told in one sentence on its card", () => {
  const alert = { id: "1", title: "Late", kind: "health:late:due", body: "It was due at 3.30 pm. Ring them first." };
  expect(alertDetail(alert, true)).toBe("It was due at 3.30 pm.");
  expect(alertDetail({ ...alert, claimedBy: "dan" }, false)).toBe(
    "Someone has it · It was due at 3.30 pm. Ring them first.",
  );
});

test("the first four lines to fill in are named", () => {
  const lines = ["A", "", "B", "C", "D", "E", "F"].map((name) => ({ name }));
  expect(fillInDetail({ lines } as FillIn)).toBe("A, B, C, D and 2 more");
});
