/*
 * Builds the to-dos that a sample business starts with. A hand-written list gives people, days and
 * times in short form, relative to today, and a business of size `large` gets a generated batch
 * behind it. `sampleTodos` runs both through one mapping, which turns the offsets into moments and
 * days with the business's own `past` and `day`. Ids come from the position in the joined list, so
 * an entry put in the middle renumbers those after it.
 */
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import type { StoredTodo } from "./rows";

/**
 * The short form that `sampleTodos` turns into a `StoredTodo`. Days are offsets and not dates, so
 * the list keeps its mix of late, current and coming work whatever today is.
 */
interface SampleTodo {
  /**
   * Stored as `typed`, with no tidied words beside it. Tests look to-dos up by their exact text:
   * one finds "Charge both lifters" and counts on its being due today.
   */
  text: string;
  /** Who it is for, by their keys. */
  to: string[];
  /** Left out, whoever it is for has written it down. */
  by?: string;
  /** In days from today. */
  due?: number;
  /**
   * Goes with `due`: the entries here that have a time also have a day, and the mapping copies the
   * time without checking for one.
   */
  time?: ClockTime;
  /**
   * The job's full id, copied as it stands to `jobId`; left out for chores that belong to no job.
   */
  job?: string;
  /** Who has ticked it off, and how many days ago. */
  done?: [by: string, daysAgo: number];
}

/** Those about `job-1042` have everything that a to-do can have. */
const TODOS: SampleTodo[] = [
  { text: "Ring Amira about the timer for the lightbox", to: ["office"], due: -1, job: "job-1042" },
  {
    text: "Book the loading zone in Petersham Road",
    to: ["office", "installer"],
    due: 0,
    time: "14:30",
    job: "job-1042",
  },
  { text: "Pack the long drill bits and the blue ladder", to: ["installer"], by: "office", due: 4, job: "job-1042" },
  { text: "Keep an offcut of the fascia for Jack", to: ["printer"], by: "owner", job: "job-1042" },
  { text: "Measure the counter again", to: ["installer"], due: -6, job: "job-1042", done: ["installer", 6] },

  {
    text: "Ask the convention centre whether the goods lift in hall 3 takes panels of 3 metres, and if not, where we can join them on the day without being in anybody's way",
    to: ["office", "installer", "hamish", "tevita"],
    by: "owner",
    due: -2,
    time: "09:00",
    job: "job-1043",
  },
  { text: "Print the spare registration signs", to: ["printer"], by: "office", due: 0, job: "job-1043" },
  { text: "Charge both lifters", to: ["installer"], due: 0, time: "16:00", job: "job-1043" },
  { text: "Send the sponsors their proofs", to: ["thuha"], by: "office", due: 1, job: "job-1043" },
  { text: "Chase Northern Beaches about the flag poles", to: ["lachlan-davies"], due: 2, job: "job-1044" },
  {
    text: "Hand the hoarding permit back to council",
    to: ["office"],
    by: "owner",
    due: 3,
    time: "12:00",
    job: "job-1045",
  },
  {
    text: "Find out who has the key to the roof",
    to: ["installer"],
    by: "office",
    due: 1,
    time: "07:30",
    job: "job-1046",
  },
  { text: "Order more frosted vinyl", to: ["printer"], due: -3, job: "job-1047" },
  { text: "Check the lease board sizes", to: ["priyanka"], due: 5, job: "job-1048" },
  { text: "Ask whether the fete still wants bunting", to: ["lachlan-davies"], due: 12, job: "job-1049" },
  { text: "Match the green of the old bikes", to: ["printer", "priyanka"], due: 9, job: "job-1051" },
  { text: "Book the vans in for wrapping, two at a time", to: ["office"], due: 15, job: "job-1052" },
  { text: "Ring the Ballroom about parking", to: ["hamish"], by: "office", due: 6, time: "10:15", job: "job-1054" },
  { text: "Tide times for the next three wharves", to: ["installer", "tevita"], due: 8, job: "job-1056" },
  { text: "Follow up the honour board quote", to: ["owner"], due: 0, job: "job-1062" },

  { text: "Clean the print heads", to: ["printer", "ali"], due: 0, time: "17:00" },
  { text: "Get a price on a second laminator", to: ["owner"], due: 20 },
  { text: "Pay the trade waste bill", to: ["sofia"], by: "owner", due: -4 },
  { text: "Renew the lift tickets for Dan and Hamish", to: ["office"], by: "installer", due: 18 },
  { text: "New gloves, size L", to: ["installer"] },
  { text: "Sort the offcuts rack", to: ["ali", "lachlan"], by: "printer" },
  { text: "Photos of the finished jobs for the website", to: ["owner", "office"] },
  { text: "Fix the side door", to: ["lachlan"], by: "owner" },
  { text: "Think about a van with a longer rack", to: ["owner"] },
  { text: "Test the new corflute from the other supplier", to: ["printer"], by: "owner", due: 4 },
  { text: "Plan the team's lunch", to: ["sofia", "lachlan-davies", "office"], due: 30 },
  { text: "Back up the colour profiles", to: ["printer"], due: 2 },

  { text: "Order lunch for the install crew", to: ["office"], due: 0, done: ["office", 0] },
  { text: "Send Velo the van template", to: ["priyanka"], by: "office", due: -1, job: "job-1051", done: ["thuha", 1] },
  { text: "Pick up the standoffs", to: ["installer"], by: "printer", done: ["hamish", 1] },
  { text: "Invoice the auction boards", to: ["sofia"], due: -2, job: "job-1030", done: ["sofia", 2] },
  { text: "Put the fire extinguisher back", to: ["ali"], by: "owner", done: ["ali", 3] },
  { text: "Ring the courier about the lost satchels", to: ["office"], due: -5, job: "job-1026", done: ["owner", 4] },
  { text: "Wash the white van", to: ["tevita", "installer"], due: -7, done: ["tevita", 7] },
  { text: "Count the A-frames", to: ["lachlan"], done: ["somebody-who-left", 9] },
];

/**
 * Both the size of a day's batch and the divisor that finds the day, so the two stay in step. `n`
 * from 0 to 34 falls 7 days back, 245 to 279 today, and the last, 734, gives 20 - 7 = 13 days
 * ahead: 735 to-dos over 21 days.
 */
const EACH_DAY = 35;

/** A business so large that each day is full. */
const manyTodos = (): SampleTodo[] =>
  Array.from({ length: 21 * EACH_DAY }, (_, n) => ({
    text: `Check panel ${n + 1}`,
    to: ["office", "printer"],
    due: Math.floor(n / EACH_DAY) - 7,
  }));

/**
 * The default for `by` reads `to`, so `to` must come before it in the pattern; an empty `to` falls
 * back to the owner. `due` is compared with `undefined` because 0 means today. `madeAt` lies 10 to
 * 14 days back (`n` = 7 gives 10 + 2 = 12), so the days in `done` must stay below 10, or a to-do
 * is ticked off before it was made. `userIds` is the list's own array, not a copy.
 */
export const sampleTodos = ({ size, day, past }: Business): StoredTodo[] =>
  [...TODOS, ...(size === "large" ? manyTodos() : [])].map(
    ({ text, to, by = to[0] ?? "owner", due, time, job, done }, n) => ({
      _id: `todo-${n + 1}`,
      typed: text,
      byUserId: by,
      madeAt: past(-10 - (n % 5), "08:15"),
      done: done && { at: past(-done[1], "07:45"), userId: done[0] },
      dueDay: due === undefined ? undefined : day(due),
      dueTime: time,
      jobId: job,
      userIds: to,
    }),
  );
