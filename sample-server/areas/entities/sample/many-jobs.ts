/*
 * Builds 5000 jobs from nothing but their index, so each call gives equal data. Stages, places,
 * dates and lines are chosen by remainders and multiples of that index, and every second job
 * belongs to a customer out of manyContacts. A higher index means a newer job.
 */
import { pick } from "../../../engine/pick";
import type { LineKindKey } from "./line-kinds";
import { manyContacts } from "./many-contacts";
import type { SampleJob } from "./sample-job";

const HOW_MANY = 5000;
/** The newest ones are still open. */
const OPEN = 300;

const WHAT = [
  "Shopfront",
  "Conference",
  "Site hoarding",
  "Vehicle lettering",
  "Open day",
  "Office windows",
  "Festival",
];
const WHERE = [
  "Newtown",
  "Parramatta",
  "Manly",
  "Hurstville",
  "Penrith",
  "Bondi Junction",
  "Castle Hill",
  "Glebe",
  "Ryde",
];
const CUSTOMERS = ["brightwater", "northbeach", "ellery", "fieldwork", "kirra", "oakandash", "stbrendan", "metrobuild"];
const OPEN_STAGES = ["in_progress", "quote_sent", "in_progress", "quoting", "in_progress", "to_invoice", "enquiry"];
const KINDS: LineKindKey[] = [
  "fascia",
  "banner",
  "window",
  "corflute",
  "wall",
  "aframe",
  "mesh",
  "letters",
  "wayfinding",
];

/** Years of work, for lists and searches. Every time the same. */
export const manyJobs = (): SampleJob[] =>
  Array.from({ length: HOW_MANY }, (_, n) => {
    const number = 2000 + n;
    // Runs from 4850 at the first index to -149 at the last, and dates use a quarter of it: the
    // oldest job lies 1213 days back, while the later half of the open ones is dated today or
    // later, which quietFor cuts off at 0.
    const daysAgo = HOW_MANY - OPEN / 2 - n;
    const isOpen = n >= HOW_MANY - OPEN;
    return {
      id: `job-${number}`,
      number,
      name: `${pick(WHAT, n)}, ${pick(WHERE, n * 7)} ${1 + (n % 40)}`,
      stage: isOpen ? pick(OPEN_STAGES, n) : n % 9 ? "paid" : "lost",
      status: !isOpen && n % 5 === 0 ? "archived" : undefined,
      customer: n % 2 ? pick(manyContacts, n).person.at : pick(CUSTOMERS, n * 3),
      venue: n % 4 ? undefined : "wharfside",
      due: n % 10 ? -Math.round(daysAgo / 4) : undefined,
      install: n % 3 ? undefined : -Math.round(daysAgo / 4),
      lines: { [pick(KINDS, n)]: 1 + (n % 8), [pick(KINDS, n + 2)]: 2, [pick(KINDS, n + 5)]: 1, install: 1 },
      quietFor: Math.max(0, Math.round(daysAgo / 4)),
    };
  });
