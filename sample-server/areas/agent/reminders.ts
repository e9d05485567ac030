import type { DateToken } from "../../../src/records/assistant-events";
import { type ClockTime, dayOf } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import type { StoredTodo } from "../todos/rows";
import { todos } from "../todos/tables";
import type { Answer, Asked } from "./asked";
import { say, show, use } from "./turns";

export function whatNeedsMe({ visit }: Asked): Answer {
  const today = dayOf(new Date(visit.now));
  const due = visit
    .list(todos)
    .filter(({ done, userIds, dueDay }) => !done && userIds.includes(visit.staff._id) && dueDay && dueDay <= today);
  if (!due.length) return [use("list_todos"), say("Nothing is waiting for you today.")];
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

/** Becomes a to-do of whoever asked. */
export function addReminder({ text, jobId, visit }: Asked): Answer {
  const [time, hour, minutes = "00", half] = /\b(?:at )?(\d{1,2})(?:[:.](\d{2}))? ?(am|pm)\b/i.exec(text) ?? [];
  if (!time) return { asksBack: say("What time shall I remind you?") };
  const dueTime = `${clockHour(Number(hour), half)}:${minutes}` as ClockTime;
  const what = text
    .replace(time, "")
    .replace(/remind me( to)?|^\s*to\b/gi, " ")
    .replace(/\s+/g, " ")
    .trim();
  const typed = what.replace(/^to /, "") || "Reminder";
  remember(visit, { typed: typed[0]?.toUpperCase() + typed.slice(1), dueTime, jobId });
  return [use("add_todo"), say(`I'll remind you at ${dueTime}: **${typed}**. It's in your to-dos, too.`)];
}

const clockHour = (hour: number, half = "am") =>
  String((hour % 12) + (half.toLowerCase() === "pm" ? 12 : 0)).padStart(2, "0");

function remember(visit: Visit, todo: Pick<StoredTodo, "typed" | "dueTime" | "jobId">): void {
  const { now, staff } = visit;
  const mine = { byUserId: staff._id, userIds: [staff._id], madeAt: now, dueDay: dayOf(new Date(now)) };
  visit.change({ summary: `Added the to-do “${todo.typed}”`, entityId: todo.jobId }, ({ add }) =>
    add(todos, { ...todo, ...mine }),
  );
}
