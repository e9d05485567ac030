import { type ClockTime, isClockTime } from "@/records/time";

/** A time that keeps its value while it is switched off. */
export interface OptionalTime {
  on: boolean;
  time: ClockTime;
}

/** When a day starts and finishes, in a form. Without a start there is no finish. */
export interface DayHours {
  from: OptionalTime;
  to: OptionalTime;
}

type Times<Time = string> = { from?: Time; to?: Time };

/** The hours that a form opens with; `usual` are the times that its switches offer. */
export function hoursFrom({ from, to }: Times, usual: Required<Times<ClockTime>>): DayHours {
  const timeOf = (value: string | undefined, usualTime: ClockTime) => ({
    on: Boolean(value),
    time: isClockTime(value) ? value : usualTime,
  });
  return { from: timeOf(from, usual.from), to: timeOf(to, usual.to) };
}

export const finishIsTooEarly = ({ from, to }: DayHours): boolean => from.on && to.on && to.time <= from.time;

/** The times that are switched on. */
export const setTimes = ({ from, to }: DayHours): Times<ClockTime> => ({
  ...(from.on && { from: from.time }),
  ...(from.on && to.on && { to: to.time }),
});
