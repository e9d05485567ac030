import type { CalendarEvent } from "@/records/calendar-events";
import type { DatedInstallDay } from "@/records/install-days";
import type { DatedJobDate } from "@/records/job-dates";
import type { DatedJob } from "@/records/jobs";
import { jobCode } from "@/records/status-words";
import type { Day } from "@/records/time";
import type { Todo } from "@/records/todos";
import { type AgendaReads, agendaOf } from "./agenda";
import { startOf } from "./agenda-entry";
import { fortnightOf, fortnightWords, newEventStart, weeksLater } from "./fortnight";

const at = (text: string) => new Date(text).getTime();

// A Wednesday.
const today = at("2025-03-05T00:00");
const fortnight = fortnightOf(today);
const options = { fortnight, today, editJobs: true, codeOf: (job: object) => jobCode(job) };

const job = (attributes: DatedJob["attributes"], more: Partial<DatedJob> = {}): DatedJob => ({
  _id: "job",
  name: "Cafe",
  number: 12,
  stage: "in_progress",
  attributes,
  ...more,
});
const install = (more: Partial<DatedInstallDay> = {}): DatedInstallDay => ({
  jobId: "job",
  dayId: "day",
  day: "2025-03-06",
  n: 1,
  of: 1,
  job: "Cafe",
  number: 12,
  lines: [],
  ...more,
});
const date = (more: Partial<DatedJobDate> = {}): DatedJobDate => ({
  jobId: "job",
  id: "date",
  kind: "ready_by",
  name: "Ready by",
  day: "2025-03-06",
  job: "Cafe",
  people: [],
  ...more,
});
const todo = (more: Partial<Todo> = {}) => ({ id: "todo", text: "Ring Dan", done: false, ...more }) as Todo;
const event = (more: Partial<CalendarEvent> = {}) =>
  ({ _id: "event", title: "Measure", startAt: at("2025-03-06T09:00"), native: true, ...more }) as CalendarEvent;

/** Each row on a line: a day, or a title with what stands under it and in its pill. */
const shown = (reads: AgendaReads) =>
  agendaOf({ installs: [], ...reads }, options).flatMap(({ title, entries }) => [
    `# ${title}`,
    ...entries.map((row) =>
      [row.title, row.time, row.subtitle, row.pill && `[${row.pill.label}]`].filter(Boolean).join(" | "),
    ),
  ]);

test("a start is a time on the clock, also on the day when daylight saving starts", () =>
  expect(startOf("2025-10-05", "09:00")).toBe(at("2025-10-05T09:00")));

test.each([
  ["https://calendar.example/1", true],
  ["tel:1900", false],
  [undefined, false],
])("a connected calendar's event with the link %s opens: %s", (webUrl, opens) => {
  const [day] = agendaOf({ events: [event({ native: false, webUrl })] }, options);
  expect(day?.entries[0]).toHaveProperty("onPress", opens ? expect.any(Function) : undefined);
});

test("an event that lasts all day stands on its own day, also further west, where that begins the evening before", () => {
  const allDay = (startAt: string) => event({ _id: startAt, allDay: true, native: false, startAt: at(startAt) });
  expect(shown({ events: [allDay("2025-03-05T21:00"), allDay("2025-03-16T21:00")] })).toEqual([
    "# Thursday 6 March",
    "Measure | All day",
  ]);
});

test("a day lists its entries by their time, events before what starts with them", () => {
  const reads: AgendaReads = {
    events: [
      event({ rrule: "FREQ=DAILY", location: "1 Long Road\nManly", visibility: "team" }),
      event({ _id: "away", title: "Mei is away", allDay: true, startAt: today, visibility: "private" }),
      event({ _id: "other", title: "Dentist", native: false, startAt: at("2025-03-06T09:30") }),
    ],
    jobs: [job({}, { parent: { name: "Luna" }, venueAddress: "9 Pier St" })],
    installs: [install({ from: "09:00", note: "Dock 2" })],
    dates: [date({ from: "08:00", to: "12:30", people: ["Mei", "Ali"], done: true })],
    todos: [todo({ dueDay: "2025-03-06", dueTime: "07:00" })],
  };
  expect(shown(reads)).toEqual([
    "# Today · Wednesday 5 March",
    "Mei is away | All day | [Only you]",
    "# Thursday 6 March",
    "Ring Dan",
    "Cafe | 8:00 am – 12:30 pm | Mei, Ali · Done | [Ready by]",
    "Measure | 9:00 am | 1 Long Road, Manly · Repeats | [Team]",
    "JP12 · Cafe | 9:00 am | 9 Pier St · Luna\nDock 2 | [Install]",
    "Dentist | 9:30 am",
  ]);
});

test.each<[string, Partial<DatedInstallDay>, string]>([
  ["without its job's record", {}, "12 · Cafe | All day | [Install]"],
  ["to be confirmed", { tbc: true, from: "07:00" }, "12 · Cafe | All day · TBC | [Install]"],
  ["one of several", { n: 2, of: 3, from: "12:00" }, "12 · Cafe | 12:00 pm | Install day 2 of 3 | [Install]"],
  ["of a type", { typeName: "Crane day", n: 2, of: 3 }, "12 · Cafe | All day | Crane day 2 of 3 | [Crane day]"],
  ["a bump out", { kind: "bump_out", number: undefined }, "Cafe | All day | Bump out | [Bump out]"],
])("an install day %s", (_what, more, words) =>
  expect(shown({ installs: [install(more)] })).toEqual(["# Thursday 6 March", words]),
);

test("what is over, outside the two weeks or has no sound day is left out", () =>
  expect(
    shown({
      events: [event({ startAt: undefined }), event({ startAt: undefined, allDay: true })],
      installs: [install({ stage: "paid" }), install({ day: "2025-03-17" }), install({ from: "9" as "09:00" })],
      dates: [date({ stage: "lost" }), date({ day: "2025-02-30" })],
      jobs: [job({ due_date: "2025-03-17", event_date: "soon" as Day, delivery_date: "" as Day })],
      todos: [todo({ dueDay: "" })],
    }),
  ).toEqual([]));

describe("the dates that a job bears itself", () => {
  const due = (value: unknown) => shown({ jobs: [job({ due_date: value as Day })] });
  test.each([
    ["2025-03-06", "# Thursday 6 March", "JP12 · Cafe | [Due]"],
    ["2025-03-06T14:30:00+11:00", "# Thursday 6 March", "JP12 · Cafe | 2:30 pm | [Due]"],
    [at("2025-03-06T00:00"), "# Thursday 6 March", "JP12 · Cafe | [Due]"],
    [at("2025-03-06T09:00"), "# Thursday 6 March", "JP12 · Cafe | [Due]"],
    [at("2025-03-06T09:30"), "# Thursday 6 March", "JP12 · Cafe | 9:30 am | [Due]"],
  ])("%s", (value, ...rows) => expect(due(value)).toEqual(rows));

  const both = job({ install_date: "2025-03-07", due_date: "2025-03-07", install_address: " ", site: " 5 Long Rd " });
  const DUE = "JP12 · Cafe | [Due]";
  const INSTALL = "JP12 · Cafe | 5 Long Rd | [Install]";
  test.each<[string, AgendaReads, string[]]>([
    ["all, where nothing stands for them", {}, [DUE, INSTALL]],
    ["not its install while the install days aren't read", { installs: undefined }, [DUE]],
    ["not its install beside an install day", { installs: [install({ day: "2025-03-04" })] }, [DUE]],
    [
      "its install when the install days are in other weeks",
      { installs: [install({ day: "2025-04-04" })] },
      [DUE, INSTALL],
    ],
    [
      "none that was typed, wherever that one is",
      { dates: [date({ replaces: "due_date", day: "2025-04-04" })] },
      [INSTALL],
    ],
  ])("%s", (_what, reads, rows) =>
    expect(shown({ jobs: [both], ...reads }).filter((row) => row.includes("JP12") && !row.includes("All day"))).toEqual(
      rows,
    ),
  );

  test("only the flag puts a job on hold", () => {
    const titles = [true, "true"].map((flag) => shown({ jobs: [job({ on_hold: flag, due_date: "2025-03-06" })] })[1]);
    expect(titles).toEqual(["JH12 · Cafe | [Due]", "JP12 · Cafe | [Due]"]);
  });
});

test.each<[string, Partial<Todo>, string[]]>([
  [
    "an overdue to-do",
    { dueDay: "2025-03-04" },
    ["# Tuesday 4 March", "Ring Dan", "# Today · Wednesday 5 March", "Ring Dan"],
  ],
  ["one that was due weeks ago", { dueDay: "2025-02-04" }, ["# Today · Wednesday 5 March", "Ring Dan"]],
  ["a done one", { dueDay: "2025-03-04", done: true }, ["# Tuesday 4 March", "Ring Dan"]],
])("%s", (_what, more, rows) => expect(shown({ todos: [todo(more)] })).toEqual(rows));

test("the weeks begin on Mondays, also when the clocks change", () => {
  expect(fortnightWords(fortnight)).toBe("3 Mar – 16 Mar");
  expect(fortnightOf(at("2025-03-09T23:59"))).toEqual(fortnight);
  expect(weeksLater(fortnight, 4)).toEqual({ from: at("2025-03-31T00:00"), to: at("2025-04-14T00:00") });
});

test.each([
  ["2025-03-05T14:20", "2025-03-05T15:00"],
  ["2025-03-05T15:00", "2025-03-05T15:00"],
  ["2025-04-09T14:20", "2025-03-03T09:00"],
])("an event added at %s starts at %s", (now, start) => expect(newEventStart(fortnight, at(now))).toBe(at(start)));
