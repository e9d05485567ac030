import { addDays } from "date-fns/addDays";
import { nextMonday } from "date-fns/nextMonday";
import type { StaffRef } from "@/records/staff";
import { type Day, dayOf, type Instant } from "@/records/time";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { dayAs } from "@/screen-kit/days/day-words";

/** The signed-in user first, the others by name. */
export const peopleOptions = (team: readonly StaffRef[], current: readonly string[]): ChooserOption[] =>
  [...team]
    .sort((a, b) => Number(!!b.me) - Number(!!a.me) || a.name.localeCompare(b.name))
    .map(({ userId, name, me }) => ({
      key: userId,
      label: me ? `${name} (me)` : name,
      current: current.includes(userId),
    }));

/** Puts somebody on a to-do or takes them off. It is always for somebody, at last for the signed-in user. */
export function withOrWithout(userIds: readonly string[], userId: string, me?: string): string[] {
  if (!userIds.includes(userId)) return [...userIds, userId];
  const others = userIds.filter((other) => other !== userId);
  if (others.length) return others;
  return me ? [me] : [...userIds];
}

export const NO_DATE = "none";
export const OTHER_DAY = "pick";

/** The days that to-dos are mostly due on, under keys of their own: on a Sunday, tomorrow is next Monday. */
export function dueOptions(current: string | undefined, now: Instant): (ChooserOption & { day?: Day })[] {
  const monday = dayOf(nextMonday(now));
  const days = [
    { key: "today", label: "Today", day: dayOf(new Date(now)) },
    { key: "tomorrow", label: "Tomorrow", day: dayOf(addDays(now, 1)) },
    { key: "monday", label: "Next Monday", subtitle: dayAs(monday, "d MMM"), day: monday },
  ];
  return [
    ...days.map((option) => ({ ...option, current: option.day === current })),
    { key: OTHER_DAY, label: "Pick a day…" },
    { key: NO_DATE, label: "No date", current: !current },
  ];
}
