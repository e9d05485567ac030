import type { Alert } from "@/records/alerts";
import { aboutAlert, aboutGroup, grouped, heldWords, linksOf, putOffWords, shortTitle } from "./alert-rules";
import { daysWaited, waitingWords } from "./quotes-owed";

const alert = (_id: string, members: Partial<Alert> = {}): Alert => ({
  _id,
  title: `${_id} is past its due date`,
  severity: "warning",
  forMe: false,
  ...members,
});

test("alerts that are alike stand together, the most of them first", () => {
  const rows = grouped([
    alert("a", { group: "few", lastSeenAt: 5 }),
    alert("b"),
    alert("c", { group: "many", groupMany: "late jobs", forWho: "The office" }),
    alert("d", { group: "alone" }),
    alert("e", { group: "many" }),
    alert("f", { group: "few", lastSeenAt: 9 }),
    alert("g", { group: "many" }),
    alert("h", { group: "many" }),
    alert("i", { group: "older", lastSeenAt: 7 }),
    alert("j", { group: "older", lastSeenAt: 8 }),
  ]);
  expect(rows.map((row) => ("alerts" in row ? row.title : row._id))).toEqual([
    "b",
    "4 late jobs",
    "2 alerts like this",
    "2 alerts like this",
    "d",
  ]);
  const [, many, few] = rows;
  expect(many && "alerts" in many && aboutGroup(many)).toBe("The office · c, e, g and 1 more");
  expect(few && "alerts" in few && few.key).toBe("few");
});

test("an alert says whom it is for, who has it and what it is about", () => {
  const now = 10 * 60_000;
  expect(aboutAlert(alert("a", { forMe: true, lastSeenAt: 0, seenCount: 2 }), now)).toBe(
    "For you · 10 minutes ago · asked 2 times",
  );
  expect(aboutAlert(alert("a", { forWho: "The workshop", seenCount: 1 }), now)).toBe("The workshop");
  expect(heldWords(alert("a", { claimedBy: "mei", claimedAt: 0 }), "tom", now)).toBe(
    "Someone has it · since 10 minutes ago",
  );
  expect(heldWords(alert("a", { claimedBy: "tom" }), "tom", now)).toBe("You have it");
  expect(shortTitle("Trade show stand installs tomorrow and isn't ready")).toBe("Trade show stand");

  const body = "See /app/inbox/thr_a1b2 and [[company:c1|Kirra]], [[project:job_1|Shed sign]]";
  expect(linksOf(alert("a", { body }))).toMatchObject({ threadId: "thr_a1b2", jobId: "job_1", jobName: "Shed sign" });
  expect(linksOf(alert("a", { body, projectId: "job_2" })).jobId).toBe("job_2");
  expect(linksOf(alert("a", { body: "[[company:c1|Kirra]]" })).jobId).toBeUndefined();
  expect(putOffWords("at 9 am", true)).toBe("Off your Home till 9 am. The team still sees it.");
  expect(putOffWords(undefined, false)).toBe("Off your Home till later.");
});

test("quotes tell for how many whole days they have been waited for", () => {
  const waited = [-0.5, 0.9, 1, 2.9, 3].map((days) => daysWaited({ askedAt: -days * 86_400_000 }, 0));
  expect(waited).toEqual([-1, 0, 1, 2, 3]);
  expect(waited.map(waitingWords)).toEqual([
    "Asked today",
    "Asked today",
    "Asked yesterday",
    "Waiting 2 days",
    "Waiting 3 days",
  ]);
});
