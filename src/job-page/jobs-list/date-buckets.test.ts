/*
 * Checks under which heading a job is filed and in which order the list then runs. Cards are made
 * by their distance in days from a fixed moment, which lets the cases sit right at the borders
 * between buckets.
 */
import { addDays } from "date-fns/addDays";
import type { JobCard } from "@/records/jobs";
import { inBuckets, place } from "./date-buckets";

const now = new Date(2025, 2, 6, 15, 30).getTime();
/**
 * Set to 9:00 while `now` is 15:30, so a card 0 days away is already hours past and must still
 * count as today: calendar days decide, not hours.
 */
const card = (days: number | undefined, more: Partial<JobCard> = {}): JobCard => ({
  _id: "job",
  name: "Sign",
  lastActivityAt: 0,
  date: days === undefined ? undefined : addDays(now, days).setHours(9, 0),
  ...more,
});

// For a date gone by, canBeOverdue on the card outranks its stage: "paid" with true is late,
// "in_progress" with false is past. An archived job is past even with true. Day 6 is the last of
// the week, day 7 is later.
it.each<[string, number | undefined, Partial<JobCard>]>([
  ["late", -1, { stage: "quote_sent" }],
  ["late", -1, {}],
  ["past", -1, { stage: "to_invoice" }],
  ["past", -1, { stage: "in_progress", canBeOverdue: false }],
  ["late", -1, { stage: "paid", canBeOverdue: true }],
  ["past", -1, { stage: "in_progress", canBeOverdue: true, status: "archived" }],
  ["today", 0, {}],
  ["tomorrow", 1, {}],
  ["week", 2, {}],
  ["week", 6, {}],
  ["later", 7, {}],
  ["undated", undefined, { stage: "in_progress" }],
])("files under %s what is %s days away %j", (bucket, days, more) => {
  expect(place(card(days, more), now)).toBe(bucket);
});

it("puts what has slipped least first, what comes next first, and of equals the one last worked on", () => {
  const cards = [
    card(-9, { _id: "9 late" }),
    card(-2, { _id: "2 late, quiet", lastActivityAt: 1 }),
    card(-2, { _id: "2 late, busy", lastActivityAt: 2 }),
    card(20, { _id: "in 20" }),
    card(8, { _id: "in 8" }),
    card(undefined, { _id: "undated, quiet", lastActivityAt: 1 }),
    card(undefined, { _id: "undated, busy", lastActivityAt: 2 }),
  ];
  // Headings become title and count, cards their id. Buckets without cards, such as Today, must
  // not appear. Two days late comes before nine, and between equals the higher lastActivityAt goes
  // first.
  expect(inBuckets(cards, now).map((row) => ("bucket" in row ? [row.bucket.title, row.count] : row._id))).toEqual([
    ["Overdue", 3],
    "2 late, busy",
    "2 late, quiet",
    "9 late",
    ["Later", 2],
    "in 8",
    "in 20",
    ["No date yet", 2],
    "undated, busy",
    "undated, quiet",
  ]);
});
