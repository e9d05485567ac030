import type { InstallDay, InstallLine } from "@/records/install-days";
import { SOMEONE } from "@/records/staff";
import type { Instant } from "@/records/time";
import { dayTitle, dayWords, timeWords } from "@/screen-kit/days/day-words";
import type { InstallDaysReply } from "@/server-calls/line-installs";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

/** An install day with its lines, or the lines that have no day yet. */
export interface InstallGroup {
  day?: InstallDay;
  lines: InstallLine[];
}

/** The lines without a day first, then every day in the server's order, each with its lines by their start. */
export function installGroups({ days = [], lines, jobDay }: InstallDaysReply): InstallGroup[] {
  const dayIdOf = ({ dayId, slot }: InstallLine) => {
    const date = slot ? slot.day : jobDay;
    return dayId ?? days.find(({ day }) => day === date)?.id;
  };
  const sorted = [...lines].sort(byStart);
  const linesOn = (day?: InstallDay) => sorted.filter((line) => dayIdOf(line) === day?.id);
  const loose = linesOn();
  return [...(loose.length ? [{ lines: loose }] : []), ...days.map((day) => ({ day, lines: linesOn(day) }))];
}

const byStart = (one: InstallLine, other: InstallLine) => {
  const [a, b] = [one.slot?.from ?? "", other.slot?.from ?? ""];
  return a < b ? -1 : Number(a > b);
};

export function sectionTitle(days: InstallDay[]): string {
  if (days.length > 1) return `Install days · ${days.length}`;
  return days[0]?.kind === "bump_out" ? "Bump out" : "Install day";
}

/** What stands at the head of a group, in a job with so many days. */
export function groupWords({ day, lines }: InstallGroup, count: number, now?: Instant) {
  if (!day) return { title: "No day yet" };
  const date = dayWords(day.day, true, now);
  const hours = day.tbc ? "TBC" : (timeWords(day) ?? "No set hours");
  const people = day.people?.map(({ name }) => name ?? SOMEONE).join(", ");
  return {
    title: count > 1 || day.kind === "bump_out" ? `${dayTitle(day, count)} · ${date}` : date,
    subtitle: joined([`${hours} · ${counted(lines.length, "line")}`, people, day.note], "\n"),
  };
}

/** A line under its group's head; its step is named only when the line has several. */
export function lineWords({ itemId, code, name, step, slot }: InstallLine, { day }: InstallGroup, all: InstallLine[]) {
  const hasSeveral = all.filter((line) => line.itemId === itemId).length > 1;
  return {
    title: `${code ? `${code}  ` : ""}${name}${step && hasSeveral ? ` (${step})` : ""}`,
    subtitle: (slot && timeWords(slot)) ?? (day ? "The day's hours" : "No day yet"),
  };
}
