import type { InstallDayKind } from "@/records/install-days";
import { type Day, isDay } from "@/records/time";
import { type DayHours, hoursFrom, setTimes } from "@/screen-kit/day-hours";
import type { InstallDayParams } from "./open-install-day";

/** What the sheet of one install day holds while it is open. */
export interface InstallDayForm extends DayHours {
  kind: InstallDayKind;
  day: Day;
  /** Nothing until something is typed; the day's own note shows in its place. */
  note?: string;
}

export const formOf = (params: InstallDayParams, today: Day): InstallDayForm => ({
  kind: params.kind === "bump_out" ? "bump_out" : "install",
  day: isDay(params.day) ? params.day : today,
  ...hoursFrom(params, { from: "07:00", to: "15:00" }),
});

const dayOf = (form: InstallDayForm) => ({ kind: form.kind, day: form.day, ...setTimes(form) });

/** What adds the day to its job. */
export function addition(form: InstallDayForm) {
  const note = form.note?.trim();
  return { ...dayOf(form), ...(note && { note }) };
}

/** What changes the day on the server; `kept` is the note that it has there. */
export function change(form: InstallDayForm, kept = "") {
  const note = form.note?.trim();
  return { ...dayOf(form), ...(note !== undefined && note !== kept.trim() && { note: note || null }) };
}
