import type { InstallDayKind } from "@/records/install-days";
import { type Day, isDay } from "@/records/time";
import { type DayHours, hoursFrom, setTimes } from "@/screen-kit/days/day-hours";
import type { InstallDayParams } from "./open-install-day";

/** What the sheet of one install day holds while it is open. */
export interface InstallDayForm extends DayHours {
  kind: InstallDayKind;
  day: Day;
  /** Nothing while it isn't known and nothing is typed. */
  note?: string;
}

type OpenedDay = Pick<InstallDayParams, "kind" | "day" | "from" | "to" | "note">;

export const formOf = (opened: OpenedDay, today: Day): InstallDayForm => ({
  kind: opened.kind === "bump_out" ? "bump_out" : "install",
  day: isDay(opened.day) ? opened.day : today,
  ...hoursFrom(opened, { from: "07:00", to: "15:00" }),
  note: opened.note,
});

/** What adds or changes the day; `kept` is the note that the server has for it. */
export function toSend(form: InstallDayForm, kept = "") {
  const note = form.note?.trim();
  return {
    kind: form.kind,
    day: form.day,
    ...setTimes(form),
    ...(note !== undefined && note !== kept.trim() && { note: note || null }),
  };
}
