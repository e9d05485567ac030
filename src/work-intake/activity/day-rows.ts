import { isSameYear } from "date-fns/isSameYear";
import type { TimelineEntry } from "@/records/activity";
import type { Instant } from "@/records/time";
import { dateAs, daysAway } from "@/screen-kit/words";
import { type Alike, collapseSimilar } from "./like-entries";

export type ActivityRow =
  | { key: string; day: string }
  | { key: string; entry: TimelineEntry; isInset?: boolean }
  | { key: string; group: Alike; isOpen: boolean };

/** "Today", "Yesterday", "Monday 3 March". */
function dayLabel(at: Instant, today: Instant): string {
  const away = daysAway(at, today);
  if (away === 0) return "Today";
  return away === -1 ? "Yesterday" : dateAs(at, isSameYear(at, today) ? "EEEE d MMMM" : "EEEE d MMMM yyyy");
}

/** Pages can overlap where they meet. */
export const withoutDoubles = (entries: readonly TimelineEntry[]): TimelineEntry[] => [
  ...new Map(entries.map((entry) => [entry._id, entry])).values(),
];

/** The list as it is drawn: days, with the groups in them that are open or closed. */
export function dayRows(entries: readonly TimelineEntry[], open: ReadonlySet<string>, today: Instant): ActivityRow[] {
  const days = new Map<string, TimelineEntry[]>();
  for (const entry of entries) {
    const day = dayLabel(entry.at, today);
    const done = days.get(day);
    if (done) done.push(entry);
    else days.set(day, [entry]);
  }
  return [...days].flatMap(([day, done]) => [
    { key: day, day },
    ...collapseSimilar(done).flatMap((group) => rowsOf(group, open)),
  ]);
}

function rowsOf(group: Alike, open: ReadonlySet<string>): ActivityRow[] {
  const { key, entries } = group;
  const [only, ...others] = entries;
  if (only && !others.length) return [{ key, entry: only }];
  const isOpen = entries.some(({ _id }) => open.has(_id));
  const inside = isOpen ? entries.map((entry) => ({ key: `${key}:${entry._id}`, entry, isInset: true })) : [];
  return [{ key, group, isOpen }, ...inside];
}

/** Opens or closes a group. An open one stays so when something new joins it. */
export function turnedOver({ key, entries }: Alike, open: ReadonlySet<string>): ReadonlySet<string> {
  const inside = entries.map(({ _id }) => _id);
  const others = [...open].filter((id) => !inside.includes(id));
  return new Set(others.length < open.size ? others : [...open, key]);
}
