import type { ProgressJob, ProgressStation } from "@/records/job-progress";
import { dueWords, groupOf, inDueOrder, madeShare, upTo } from "./progress-rules";

const station = (key: string, group = "make"): ProgressStation => ({
  key,
  label: `At ${key}`,
  color: "#000000",
  group,
});
const stations = [station("file"), station("print"), station("cut"), station("fit"), station("quote", "sell")];
const job = (members: Partial<ProgressJob>): ProgressJob => ({
  _id: "job",
  stage: "in_progress",
  station: "print",
  total: 8,
  ...members,
});

test("where a job is up to is told by its lines", () => {
  expect(upTo(job({ lines: { print: 3 }, done: 2 }), stations)).toBe("At print · 3 lines, 2 done");
  expect(upTo(job({ lines: { print: 1 } }), stations)).toBe("At print · 1 line");
  expect(upTo(job({ station: "done" }), stations)).toBe("All done");
  expect(upTo(job({ station: "done", total: 0 }), stations)).toBe("No lines yet");
  expect(upTo(job({ stage: "quoting", station: "odd" }), stations)).toBe("odd");
  expect(groupOf(job({ station: "odd" }), stations)).toBe("sell");
});

test("lines count by how far along they are", () => {
  expect(madeShare(job({ lines: { file: 2, print: 2, fit: 4, quote: 9 } }), stations)).toBeCloseTo(0.583);
  expect(madeShare(job({ stage: "to_invoice" }), stations)).toBe(1);
  expect(madeShare(job({ lines: { fit: 8 } }), stations.slice(0, 1))).toBe(0);
});

test("a day without a time is as far off as the calendar has it, at any hour", () => {
  const midnight = new Date("2026-03-05T00:00").getTime();
  const words = (now: string, overdue = false) => dueWords(job({ due: midnight, overdue }), new Date(now).getTime());
  expect(words("2026-03-04T15:00")).toBe("Tomorrow");
  expect([words("2026-03-05T15:00"), words("2026-03-05T15:00", true)]).toEqual(["Today", "Due today"]);
});

test("times are counted from now", () => {
  const now = new Date("2026-03-04T12:00").getTime();
  const due = (hours: number, overdue = false) => dueWords(job({ due: now + hours * 3_600_000, overdue }), now);
  expect([due(-11, true), due(-13, true), due(-50, true)]).toEqual(["Due today", "1 day late", "2 days late"]);
  expect([due(5), due(30), due(72)]).toEqual(["Today", "Tomorrow", "Sat 7 Mar"]);
  expect(dueWords(job({}), now)).toBeUndefined();
  expect(inDueOrder([job({ due: 9 }), job({}), job({ due: 8 })]).map((one) => one.due)).toEqual([8, 9, undefined]);
});
