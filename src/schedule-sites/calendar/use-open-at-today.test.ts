import type { CalendarEvent } from "@/records/calendar-events";
import { agendaOf } from "./agenda";
import { fortnightOf, weeksLater } from "./fortnight";
import { placeOfToday } from "./use-open-at-today";

const at = (day: string) => new Date(`${day}T09:00`).getTime();
const wednesday = at("2025-03-05");
const thisWeek = fortnightOf(wednesday);

test.each([
  ["today's heading", ["2025-03-03", "2025-03-04", "2025-03-05"], 0, 4],
  ["the next day with something on, when today has nothing", ["2025-03-04", "2025-03-07"], 0, 2],
  ["its top, when all of it is over", ["2025-03-03", "2025-03-04"], 0, 0],
  ["its top, when it began a week earlier", ["2025-02-25", "2025-03-05"], -1, 0],
])("the calendar opens at %s", (_, days, weeks, index) => {
  const events = days.map((day) => ({ _id: day, title: "Measure", startAt: at(day) }) as CalendarEvent);
  const fortnight = weeksLater(thisWeek, weeks);
  const rows = agendaOf({ events }, { fortnight, today: wednesday, editJobs: true, codeOf: () => "" });
  expect(placeOfToday(rows, fortnight, wednesday)).toBe(index);
});
