import { type Day, isDay } from "@/records/time";
import { type DayHours, hoursFrom, setTimes } from "@/screen-kit/days/day-hours";
import type { ArgsOf } from "@/server-calls/all-calls";
import type { LineInstallParams } from "./open-line-install";

interface LineInstallForm extends DayHours {
  day: Day;
}

export const formOf = (params: LineInstallParams, today: Day): LineInstallForm => ({
  day: isDay(params.day) ? params.day : today,
  ...hoursFrom(params, { from: "07:00", to: "12:00" }),
});

/** What puts the line on the form's day; without a form it goes back to the job's. */
export function placement(params: LineInstallParams, form?: LineInstallForm): ArgsOf<"lineInstalls:set"> {
  const { itemId, stepId, day, dayId } = params;
  const lines = [{ itemId, ...(stepId && { stepId }) }];
  if (!form) return { lines, day: null };
  return { lines, day: form.day, ...(dayId && form.day === day && { dayId }), ...setTimes(form) };
}

/** Whether the line is where it was put. One on the job's day, at the job's hours, has nothing of its own. */
export const isPlaced = (now: LineInstallParams, { day, from, to }: ArgsOf<"lineInstalls:set">): boolean =>
  day === null ? !now.own : !now.adds && now.day === day && now.from === (from ?? "") && now.to === (to ?? "");
