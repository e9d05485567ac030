import type { ActivityKind } from "../../../src/records/activity";
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import type { Change, Step } from "../../engine/history";
import { entities } from "../entities/tables";

interface SampleChange {
  id: string;
  entityId: string;
  at: [day: number, time: ClockTime];
  /** Left out, the business's server did it by itself. */
  by?: string;
  kind: ActivityKind;
  summary: string;
  /** What it did, where it can be taken back. */
  steps?: Change["steps"];
}

function changedOrderNumber(id: string, from: string, to: string): Step {
  const job = (customer_po: string) => ({ _id: id, attributes: { customer_po } });
  return { table: entities as unknown as Step["table"], id, before: job(from), after: job(to) };
}

const CHANGES: SampleChange[] = [
  {
    id: "made",
    entityId: "job-1042",
    at: [-21, "09:14"],
    by: "Tom Whitfield",
    kind: "created",
    summary: "Made the job from an e-mail",
  },
  {
    id: "quoted",
    entityId: "job-1042",
    at: [-18, "15:30"],
    by: "Tom Whitfield",
    kind: "money",
    summary: "Sent the quote to Amira Haddad",
  },
  {
    id: "won",
    entityId: "job-1042",
    at: [-14, "10:05"],
    by: "Grace Okafor",
    kind: "status",
    summary: "Moved the job from Quote sent to In progress",
  },
  {
    id: "size",
    entityId: "line-1042-1",
    at: [-9, "13:41"],
    by: "Mei Tanaka",
    kind: "edited",
    summary: "Changed the width of Fascia sign from 4000 to 4200 mm",
  },
  {
    id: "dock",
    entityId: "job-1042",
    at: [-1, "16:02"],
    kind: "edited",
    summary: "Added the loading dock from an e-mail",
  },
  {
    id: "summit",
    entityId: "job-1043",
    at: [-3, "08:20"],
    by: "Grace Okafor",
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

const DONE: Pick<SampleChange, "by" | "kind" | "summary">[] = [
  { by: "Tom Whitfield", kind: "edited", summary: "Moved a wharf to another day" },
  { by: "Mei Tanaka", kind: "note", summary: "Changed the notes" },
  { by: "Grace Okafor", kind: "files", summary: "Added a photo of the old sign" },
  { by: "Dan Kowalski-Featherstonehaugh", kind: "material", summary: "Ordered posts" },
];

/** A job that somebody changes several times a day. */
const longHistory = (entityId: string, count: number): SampleChange[] =>
  Array.from({ length: count / DONE.length }, (_, round) =>
    DONE.map((done, place): SampleChange => {
      const n = round * DONE.length + place;
      return { id: `${entityId}-${n}`, entityId, at: [-1 - Math.floor(n / 6), `${8 + (n % 6)}:20`], ...done };
    }),
  ).flat();

/** What was changed before the server started. Hardly any of it can be taken back. */
export const sampleHistory = ({ at }: Business): Change[] =>
  [...CHANGES, ...longHistory("job-1056", 300)].map(({ id, at: when, by, steps = [], ...change }) => ({
    ...change,
    steps,
    _id: `change-${id}`,
    at: at(...when),
    by: { name: by },
  }));
