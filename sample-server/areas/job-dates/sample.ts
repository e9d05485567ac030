import type { Business } from "../../engine/business";
import type { StoredJobDate } from "./rows";

type SampleDate = [id: string, day: number, date: Omit<StoredJobDate, "_id" | "jobId" | "day">];

/** The dates with more to them than a day; a job's plain dates follow from the job itself. */
const DATES: Record<string, SampleDate[]> = {
  "job-1042": [
    [
      "install-1042",
      5,
      { kind: "install", from: "07:00", to: "15:00", userIds: ["installer"], note: "Power is off until 9" },
    ],
  ],
  "job-1043": [
    ["install-1043", 1, { kind: "install", from: "06:30", userIds: ["installer", "printer"] }],
    ["event-1043", 2, { kind: "event", from: "08:30", to: "17:00", note: "Doors open for sponsors at 8" }],
    ["bump-out-1043", 3, { kind: "bump_out", from: "18:00", to: "22:00", tbc: true, userIds: ["installer"] }],
    ["measure-1043", -9, { kind: "event", type: "measure", done: true, userIds: ["office"] }],
    ["ready-1043", 0, { kind: "ready_by", from: "16:00" }],
    ["pickup-1043", 6, { kind: "pickup", approx: true, note: "They collect the sponsor walls for the next summit" }],
  ],
  "job-1046": [["install-1046", 9, { kind: "install", tbc: true, userIds: ["installer"] }]],
  "job-1055": [["install-1055", 3, { kind: "install", approx: true, from: "05:00", to: "07:30" }]],
};

export const WHARVES = [
  "Abbotsford",
  "Balmain",
  "Cabarita",
  "Drummoyne",
  "Elizabeth Bay",
  "Greenwich",
  "Huntleys Point",
];

/** Three dates for each of twenty wharves. */
const wharfDates = (): SampleDate[] =>
  Array.from({ length: 20 }, (_, n) => {
    const note = `${WHARVES[n % WHARVES.length]} wharf, ${n < WHARVES.length ? "the ticket office" : "the pontoon"}`;
    const day = -14 + n * 4;
    return [
      [`ready-1056-${n}`, day, { kind: "ready_by", done: day < 0, note }],
      [`delivery-1056-${n}`, day + 1, { kind: "delivery", done: day < -1, note, userIds: ["printer"] }],
      [
        `install-1056-${n}`,
        day + 2,
        { kind: "install", from: "05:30", to: "09:00", done: day < -2, note, userIds: ["installer"] },
      ],
    ] satisfies SampleDate[];
  }).flat();

export const sampleJobDates = ({ day }: Business): StoredJobDate[] =>
  Object.entries({ ...DATES, "job-1056": wharfDates() }).flatMap(([jobId, dates]) =>
    dates.map(([id, offset, date]) => ({ _id: `date-${id}`, jobId, day: day(offset), ...date })),
  );
