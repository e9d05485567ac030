/*
 * Gives a person's ring history, put together from two sources. Messages that hold a ring have
 * their status worked out afresh at each reading, from the answer and the time gone by, while the
 * sample rows carry a fixed status. ringsOf turns both into the same shape, without the staff id,
 * and sorts them together by time.
 */
import type { Ring } from "../../../src/records/ring";
import type { ClockTime } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";
import { type Message, messages } from "./tables";

interface StoredRing extends Ring {
  staffId: string;
}

/**
 * The day is an offset, such as -2, which the table's seeding turns into an instant together with
 * the clock time.
 */
interface SampleRing extends Omit<Ring, "_id" | "at"> {
  at: [day: number, time: ClockTime];
}

const KEYS = "Press 1 if you've got it, or 2 to be reminded in an hour.";

/** How often the assistant rang the people who run the business, newest first. */
const RINGS: SampleRing[] = [
  {
    at: [0, "00:05"],
    status: "missed",
    said: `Zovri here. The install for the Coastal Futures Summit is tomorrow, and the artwork for the sponsor walls in all three halls isn't approved yet. Priya Raman has had it for three days. ${KEYS}`,
    jobId: "job-1043",
  },
  {
    at: [-1, "17:10"],
    status: "declined",
    said: `Zovri here. Nobody is on tomorrow's install at Miller Street. It starts at 7.30. ${KEYS}`,
    jobId: "job-1045",
  },
  { at: [-2, "15:00"], kind: "test", status: "answered", said: `Zovri here. This is a test. ${KEYS}` },
  {
    at: [-2, "08:30"],
    status: "answered",
    outcome: "got_it",
    said: `Zovri here. Amira Haddad is waiting at the shop, and the van is still in Marrickville. ${KEYS}`,
    jobId: "job-1042",
  },
  { at: [-4, "14:45"], status: "failed", said: `Zovri here. ${KEYS}` },
  {
    at: [-7, "10:00"],
    status: "answered",
    outcome: "remind",
    said: `Zovri here. The printer has stopped with three jobs due today! ${KEYS}`,
  },
  { at: [-8, "09:15"], status: "answered", said: "A delivery is waiting at the gate." },
  { at: [-12, "12:00"], status: "missed" },
];

/**
 * The office and the owner each get their own copy of the 8 sample rings, with ids such as
 * "office-ring-1", and the last function lets a person see only the rows with their own staff id.
 */
const rings = table<StoredRing>(
  "ring",
  ({ at }) =>
    ["office", "owner"].flatMap((staffId) =>
      RINGS.map(({ at: when, ...ring }, index) => ({
        ...ring,
        _id: `${staffId}-ring-${index + 1}`,
        staffId,
        at: at(...when),
      })),
    ),
  (ring, { _id }) => (ring.staffId === _id ? ring : undefined),
);

/**
 * In milliseconds, counted from `rangAt`.
 */
const RINGS_FOR = 45_000;

/** A ring that was sent from the sample business's page to every preview. */
const sentRing =
  (now: number) =>
  ({ ring, rangAt = 0, answer }: Message): Ring[] => {
    // The empty list drops out in flatMap, so messages without a ring leave no trace in the
    // history.
    if (!ring) return [];
    // An answer counts however late it came. Without one, a ring is still "ringing" after 44,999
    // ms and "missed" from 45,000 ms on; nothing has to be written for that to happen.
    const status = answer ? "answered" : now - rangAt < RINGS_FOR ? "ringing" : "missed";
    // Any other answer still makes the ring "answered", but gives it no outcome.
    const outcome = answer === "got_it" || answer === "remind" ? answer : undefined;
    return [{ _id: ring.id, at: rangAt, said: ring.said, status, outcome }];
  };

/** The times that the assistant rang this person, newest first. */
export const ringsOf = ({ list, now }: Visit): Ring[] =>
  [...list(messages).flatMap(sentRing(now)), ...list(rings).map(({ staffId: _staffId, ...ring }) => ring)].sort(
    (a, b) => b.at - a.at,
  );
