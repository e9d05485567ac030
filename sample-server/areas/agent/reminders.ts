/*
 * Answers two requests to the assistant: what is due for the asker, and a reminder written in free
 * words. The first turns the asker's open to-dos into a list with job cards. The second finds a
 * clock time in the text, settles the day, and has one change store the to-do, the assistant's
 * later message and the notification. No timer is set: the message and the notification are stored
 * at once with a time still to come.
 */
import { addDays } from "date-fns/addDays";
import type { DateToken } from "../../../src/records/assistant-events";
import { type ClockTime, type Day, dayOf, momentAt } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { told as notifications } from "../notifications/tables";
import type { StoredTodo } from "../todos/rows";
import { todos } from "../todos/tables";
import type { Answer, Asked } from "./asked";
import { sessionMessages } from "./tables";
import { say, show, use } from "./turns";

export function whatNeedsMe({ visit }: Asked): Answer {
  const today = dayOf(new Date(visit.now));
  // Overdue to-dos count as well as today's; one without a day is left out.
  const due = visit
    .list(todos)
    .filter(({ done, userIds, dueDay }) => !done && userIds.includes(visit.staff._id) && dueDay && dueDay <= today);
  if (!due.length) return [use("list_todos"), say("Nothing is waiting for you today.")];
  // To-dos without a job drop out here, and a job behind several to-dos gets one card.
  const jobIds = [...new Set(due.flatMap(({ jobId }) => jobId ?? []))];
  const jobs = jobIds.flatMap((id) => visit.see(entities, id) ?? []);
  return [
    use("list_todos"),
    say([`**${due.length === 1 ? "One thing is" : `${due.length} things are`} due:**`, ...due.map(lineOf)].join("\n")),
    show(
      jobs.map(({ _id: id, name: label }) => ({ kind: "project", id, label })),
      "The jobs they are about",
    ),
  ];
}

function lineOf({ typed, dueDay, dueTime }: StoredTodo): string {
  const day: DateToken = `@date:${dueDay}`;
  return `- ${typed} (${day}${dueTime ? `, ${dueTime}` : ""})`;
}

/** "4pm", "at 4.30 pm" and "16:00"; a number alone may be anything. */
const CLOCK_TIME = /\b(?:at )?([01]?\d|2[0-3])(?:[:.]([0-5]\d))?(?: ?(am|pm)|(?<=[:.]\d\d))\b/i;

/** Becomes a to-do of whoever asked, and the assistant comes back to it by itself. */
export function addReminder({ text, jobId, visit }: Asked): Answer {
  // "at 4.30 pm" gives hour 4, minutes 30 and half pm; "4pm" leaves the minutes at 00. Without a
  // match the question goes back and nothing is stored.
  const [time, hour, minutes = "00", half] = CLOCK_TIME.exec(text) ?? [];
  if (!time) return { asksBack: say("What time shall I remind you?") };
  const dueTime = `${clockHour(Number(hour), half)}:${minutes}` as ClockTime;
  const what = text
    .replace(time, "")
    .replace(/remind me( to)?|^\s*to\b/gi, " ")
    .replace(/\s+/g, " ")
    .trim();
  // "remind me at 4pm to ring Amira" loses its time first, which leaves two spaces before "to", so
  // the pattern above misses that word and it is cut here.
  const typed = what.replace(/^to /, "") || "Reminder";
  const today = dayOf(new Date(visit.now));
  // A time equal to this very moment counts as over, so 4pm asked at 16:00 sharp means tomorrow.
  const isOver = momentAt(today, dueTime).getTime() <= visit.now;
  const dueDay = isOver ? dayOf(addDays(visit.now, 1)) : today;
  remember(visit, { typed: typed[0]?.toUpperCase() + typed.slice(1), dueDay, dueTime, jobId });
  const when = `${isOver ? "tomorrow " : ""}at ${dueTime}`;
  return [use("add_todo"), say(`I'll remind you ${when}: **${typed}**. It's in your to-dos, too.`)];
}

/**
 * The remainder makes 12am 00 and 12pm 12, while 4pm becomes 16. Without am or pm the hour is
 * already on the 24-hour clock, and 9 is padded to 09.
 */
const clockHour = (hour: number, half?: string) =>
  String(half ? (hour % 12) + (half.toLowerCase() === "pm" ? 12 : 0) : hour).padStart(2, "0");

type Reminder = Pick<StoredTodo, "typed" | "jobId"> & { dueDay: Day; dueTime: ClockTime };

/** What is told when it is time is written now; until then nobody sees it. */
function remember(visit: Visit, { dueDay, dueTime, ...todo }: Reminder): void {
  const { now, staff } = visit;
  const { typed, jobId } = todo;
  const at = momentAt(dueDay, dueTime).getTime();
  // Message and notification share this time. The session's events leave out whatever is later
  // than now, which keeps the message back until then.
  const told = { staffId: staff._id, at };
  visit.change({ summary: `Added the to-do “${typed}”`, entityId: jobId }, ({ add }) => {
    add(todos, { ...todo, dueDay, dueTime, byUserId: staff._id, userIds: [staff._id], madeAt: now });
    const turn = { startsAt: at, steps: [say(`It's ${dueTime}: **${typed}**.`)] };
    add(sessionMessages, { ...told, text: `[zovri:reminder] Due now: ${typed}`, turn });
    const href = "/app/assistant";
    add(notifications, {
      ...told,
      who: "Zovri",
      summary: typed,
      type: "reminder",
      kind: "reminder",
      href,
      read: false,
    });
  });
}
