/*
 * Makes the calendar of the sample business. Events are written in days from today and clock
 * times, so they stay around the present whenever the sample is made. sampleEvents turns them into
 * instants through the business's `at`, fills in what was left out, and adds many more for a large
 * business.
 */
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import type { StoredEvent } from "./rows";

/**
 * An event needs no more than a title and a day. The rest comes from the defaults in sampleEvents:
 * private, nobody on it, owned by the office.
 */
interface SampleEvent extends Partial<Omit<StoredEvent, "title" | "startAt" | "endAt">> {
  title: string;
  /** In days from today. */
  day: number;
  /** Left out, it lasts all day. */
  from?: ClockTime;
  /**
   * Left out, the event ends at the midnight after its last day.
   */
  to?: ClockTime;
  /** How many days later it ends. */
  over?: number;
}

/** The staff's own events and those of the calendars that Grace and Tom have connected. */
const EVENTS: SampleEvent[] = [
  {
    title: "Toolbox talk",
    // Who changes it begins with its first day, which had better be the one that they tapped.
    day: 0,
    from: "07:00",
    to: "07:20",
    rrule: "FREQ=WEEKLY",
    visibility: "team",
    location: "Workshop",
    ownerId: "owner",
  },
  {
    title: "Clean the big printer",
    day: -21,
    from: "16:00",
    to: "17:00",
    rrule: "FREQ=WEEKLY;INTERVAL=2",
    visibility: "team",
    description: "Heads, rollers and the vacuum bed. The wipes are in the top drawer.",
    userIds: ["printer", "ali"],
  },
  {
    title: "Bins out",
    day: -9,
    from: "15:30",
    to: "15:40",
    rrule: "RRULE:FREQ=DAILY;COUNT=14",
    userIds: ["office"],
    ownerId: "printer",
  },
  { title: "Pay run", day: -30, rrule: "FREQ=MONTHLY", ownerId: "office" },
  {
    title: "Site visit, Marrickville",
    day: 1,
    from: "09:30",
    to: "10:30",
    location: "212 Marrickville Road\nMarrickville NSW 2204",
    jobId: "job-1042",
    userIds: ["installer"],
    description: "Amira wants to see where the lightbox goes.",
  },
  {
    title: "Night install at the convention centre: floor vinyl in the foyer and on both escalators",
    day: 2,
    from: "21:00",
    to: "01:00",
    over: 1,
    visibility: "team",
    location: "9 Pier Street, Pyrmont NSW 2009",
    install: true,
    userIds: ["installer", "hamish", "tevita"],
  },
  { title: "Mei is away", day: 3, over: 2, visibility: "team", ownerId: "printer" },
  { title: "Forklift ticket, day one", day: 4, from: "08:00", to: "15:00", location: "Yennora", ownerId: "installer" },
  { title: "Grace out from lunch", day: 0, from: "12:30", to: "17:00", visibility: "team", ownerId: "owner" },
  { title: "Stocktake", day: 7, visibility: "team", userIds: ["office", "lachlan", "ali"], ownerId: "owner" },
  {
    title: "Dentist",
    day: 0,
    from: "16:15",
    to: "17:00",
    location: "Level 2, 14 Norton Street, Leichhardt NSW 2040",
    connected: { webUrl: "https://calendar.example/event/dentist" },
  },
  {
    title: "Coffee with the landlord",
    day: 2,
    from: "10:00",
    to: "10:45",
    connected: { webUrl: "https://calendar.example/event/landlord" },
    ownerId: "owner",
  },
  { title: "Supplier open day", day: 5, connected: {} },
  {
    title: "Summit: last call with Priya",
    day: 1,
    from: "14:00",
    to: "14:30",
    jobId: "job-1043",
    connected: { webUrl: "https://calendar.example/event/summit" },
  },
];

/**
 * With 30 events a day this makes 630, from day -7 to day 13.
 */
const DAYS = 21;
const EACH_DAY = 30;
const WHAT = ["Site measure", "Proof call", "Pick up stock", "Van service", "Customer visit", "Plotter training"];

/** A business so large that each day is full. */
const manyEvents = (): SampleEvent[] =>
  Array.from({ length: DAYS * EACH_DAY }, (_, n) => {
    // The number alone decides everything, so the same events come out each time. For n = 35 the
    // day is 1 - 7 = -6 and the index 5, which gives 11:00 to 11:45.
    const [day, index] = [Math.floor(n / EACH_DAY) - 7, n % EACH_DAY];
    // The hours run from 06 to 17. Thirty events share twelve hours, so two or three overlap in
    // each, which tries out how the calendar sets them side by side.
    const hour = String(6 + (index % 12)).padStart(2, "0");
    return {
      title: `${WHAT[n % WHAT.length]} ${n + 1}`,
      day,
      from: `${hour}:00` as ClockTime,
      to: `${hour}:45` as ClockTime,
      visibility: "team",
      location: n % 3 ? undefined : `${1 + (n % 90)} Parramatta Road, Annandale NSW 2038`,
    };
  });

/**
 * The events written by hand come first, so their ids stay the same whatever the size. `...event`
 * is last, so that what an event states wins over the defaults. Three days away from day 3, with
 * `over` 2, run from the start of day 3 to the start of day 6. The night install has a `to`, so it
 * ends at 01:00 on day 3.
 */
export const sampleEvents = ({ size, at }: Business): StoredEvent[] =>
  [...EVENTS, ...(size === "large" ? manyEvents() : [])].map(({ day, from, to, over = 0, ...event }, n) => ({
    _id: `event-${n + 1}`,
    allDay: !from,
    startAt: at(day, from ?? "00:00"),
    endAt: to ? at(day + over, to) : at(day + over + 1, "00:00"),
    visibility: "private",
    userIds: [],
    ownerId: "office",
    ...event,
  }));
