/*
 * Makes up the history that the server starts with, out of four sources: the changes written out
 * here, a long run of them on one job, the team's ordinary days and the ticked steps. All share
 * the shape of SampleChange, with a day counted from today and a clock time, and sampleHistory
 * turns them into real changes at the end. Their ids get the same prefix, so they must differ
 * across all four sources.
 */
import { once } from "../../engine/business";
import type { Change, Step } from "../../engine/history";
import { pick } from "../../engine/pick";
import { entities } from "../entities/tables";
import { WHARVES } from "../job-dates/sample";
import { staff } from "../orgs/staff";
import type { SampleChange } from "./rows";
import { teamDays } from "./team-days";
import { tickedSteps } from "./ticked-steps";

/**
 * The rows before and after hold nothing but the order number, the one attribute this step is
 * about.
 */
function changedOrderNumber(id: string, from: string, to: string): Step {
  const job = (customer_po: string) => ({ _id: id, attributes: { customer_po } });
  return { table: entities as unknown as Step["table"], id, before: job(from), after: job(to) };
}

/**
 * Days count from today, so -1 is yesterday. An entry without by was done by the server itself.
 * Just the last one has a step to go back on; the rest get an empty list below.
 */
const CHANGES: SampleChange[] = [
  {
    id: "made",
    entityId: "job-1042",
    at: [-35, "09:14"],
    by: "office",
    kind: "created",
    summary: "Made the job from an email",
  },
  {
    id: "quoted",
    entityId: "job-1042",
    at: [-28, "11:25"],
    by: "office",
    kind: "money",
    summary: "Sent the quote to Amira Haddad",
  },
  {
    id: "won",
    entityId: "job-1042",
    at: [-27, "09:10"],
    by: "owner",
    kind: "status",
    summary: "Moved the job from Quote sent to In progress",
  },
  {
    id: "size",
    entityId: "line-1042-1",
    at: [-9, "13:41"],
    by: "printer",
    kind: "edited",
    summary: "Changed the width of Fascia sign from 4000 to 4200 mm",
  },
  {
    id: "dock",
    entityId: "job-1042",
    at: [-1, "16:02"],
    kind: "edited",
    summary: "Added the loading dock from an email",
  },
  {
    id: "summit",
    entityId: "job-1043",
    at: [-3, "08:20"],
    by: "owner",
    kind: "edited",
    summary: "Moved the install to the day before the event",
  },
  {
    id: "order-number",
    entityId: "job-1045",
    at: [-1, "07:53"],
    kind: "edited",
    summary: "Changed the customer's order number to 4500128841",
    steps: [changedOrderNumber("job-1045", "4500128814", "4500128841")],
  },
];

/** What is done for each wharf in turn. */
const doneFor = (wharf: string): Pick<SampleChange, "by" | "kind" | "summary">[] => [
  { by: "office", kind: "edited", summary: `Moved ${wharf} to another day` },
  { by: "printer", kind: "note", summary: `Changed the notes for ${wharf}` },
  { by: "owner", kind: "files", summary: `Added a photo of the old sign at ${wharf}` },
  { by: "installer", kind: "material", summary: `Marked the posts for ${wharf} as ordered` },
];

/** A job that somebody changes several times a day. */
const longHistory = (entityId: string, rounds: number): SampleChange[] =>
  Array.from({ length: rounds }, (_, round) => doneFor(`${pick(WHARVES, round)} wharf`))
    .flat()
    .map((done, n) => ({
      id: `${entityId}-${n}`,
      entityId,
      at: [-1 - Math.floor(n / 6), `${8 + (n % 6)}:20`],
      ...done,
    }));

/** What was changed before the server started. Hardly any of it can be taken back. */
export const sampleHistory = once((business): Change[] => {
  // Changes name staff by id, while the history wants a name beside it.
  const names = new Map(staff.sample(business).map(({ _id, name }) => [_id, name]));
  // The 75 rounds of four make 300 changes on job-1056. At six a day, from 8:20 to 13:20, they
  // reach from yesterday back to day -50, which gives the timeline far more than one page. Where
  // by is missing the name stays undefined too, and that is how the timeline tells the server's
  // own work from a person's.
  return [...CHANGES, ...longHistory("job-1056", 75), ...teamDays(), ...tickedSteps(business)].map(
    ({ id, at, by, steps = [], ...change }): Change => ({
      ...change,
      steps,
      _id: `change-${id}`,
      at: business.at(...at),
      by: { id: by, name: by && (names.get(by) ?? "Zovri") },
    }),
  );
});
