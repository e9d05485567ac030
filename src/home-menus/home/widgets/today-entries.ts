import { startOfDay } from "date-fns/startOfDay";
import type { CalendarEvent } from "@/records/calendar-events";
import type { DatedInstallDay } from "@/records/install-days";
import { midnightHere } from "@/records/kept-days";
import { dayOf, type Instant } from "@/records/time";
import { NO_TITLE } from "@/schedule-sites/calendar-event/event-values";
import { atClock, clock, toDate } from "@/screen-kit/words";
import { joined } from "@/words/joined";

interface TodayEntry {
  key: string;
  at: Instant;
  title: string;
  /** Its time. */
  words: string;
}

type EventPart = Pick<CalendarEvent, "_id" | "title" | "startAt" | "allDay"> & Partial<Pick<CalendarEvent, "endAt">>;
type InstallPart = Pick<DatedInstallDay, "jobId" | "dayId" | "job" | "kind" | "day" | "from" | "tbc" | "stage">;

const ALL_DAY = "All day";

/** Whether an event that lasts all day is on: a phone further west asks for some of the next day's, too. */
const isOn = ({ startAt, endAt }: EventPart, today: Instant): boolean =>
  !(startAt && midnightHere(startAt) > today) && !(endAt && midnightHere(endAt) <= today);

/** What is on on a day, earliest first; of what is on at the same time, events stand before installs. */
export function todayEntries(events: EventPart[], installs: InstallPart[], now: Instant): TodayEntry[] {
  const today = startOfDay(now);
  const ofEvents = events.flatMap((event) => {
    const { _id, title, startAt, allDay } = event;
    const start = allDay ? today : toDate(startAt);
    if (!start || (allDay && !isOn(event, today.getTime()))) return [];
    return {
      key: `${_id}:${startAt}`,
      at: start.getTime(),
      title: title?.trim() || NO_TITLE,
      words: allDay ? ALL_DAY : clock(start),
    };
  });
  const ofInstalls = installs.flatMap(({ jobId, dayId, job, kind, day, from, tbc, stage }) => {
    // Nobody drives to a job that was lost. Paid ones may still be ahead: some customers pay before the install.
    if (day !== dayOf(today) || stage === "lost") return [];
    const at = from ? atClock(today, from) : today;
    return {
      key: `install:${jobId}:${dayId}`,
      at: at.getTime(),
      title: joined([kind === "bump_out" ? "Bump out" : "Install", job]),
      words: tbc ? `${ALL_DAY} · TBC` : from ? clock(at) : ALL_DAY,
    };
  });
  return [...ofEvents, ...ofInstalls].sort((one, other) => one.at - other.at);
}
