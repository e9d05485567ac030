import type { FloorJob, LastUse, MaterialUse, PrintFile, QueueEntry, RecentPrint, UsedStock } from "@/records/floor";
import { jobDateHere } from "@/records/kept-days";
import type { Instant } from "@/records/time";
import { dateAs, daysAway, size } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** Runs and the pieces in them. */
export const VIOLET = "#7C3AED";
/** Printed on both sides. */
export const AMBER = "#D97706";

/** What each process is coloured in on the queue. */
const MACHINE_COLOURS: ReadonlyMap<string | undefined, string> = new Map([
  ["orange", "#EA580C"],
  ["red", "#DC2626"],
  ["rose", "#E11D48"],
  ["pink", "#DB2777"],
  ["purple", "#9333EA"],
  ["violet", VIOLET],
  ["indigo", "#4F46E5"],
  ["blue", "#2563EB"],
  ["sky", "#0284C7"],
  ["cyan", "#0891B2"],
  ["teal", "#0D9488"],
  ["green", "#16A34A"],
  ["lime", "#65A30D"],
  ["yellow", "#CA8A04"],
  ["amber", AMBER],
  ["slate", "#475569"],
]);

export const machineColor = (name?: string): string => MACHINE_COLOURS.get(name) ?? "#EA580C";

const FLOOR_UNIT_WORDS: ReadonlyMap<string, string> = new Map([
  ["sqm", "m²"],
  ["sheet", "sheets"],
  ["lm", "m"],
  ["each", "pcs"],
]);

export const distinct = (names: readonly (string | undefined)[]): string[] => [
  ...new Set(names.flatMap((name) => name || [])),
];

const namesIn = (list: readonly { name?: string }[]) => distinct(list.map(({ name }) => name));

/** "JP1040 · Shopfront". */
export const jobWords = ({ code, number, name }: Pick<FloorJob, "code" | "number" | "name">): string =>
  joined([code || number?.toString(), name]);

/** What a step is made on: "Cast vinyl, Gloss · 2 sides · makes ×4". */
export function onWords({ materials, worksOn, sided, makes = 1 }: QueueEntry): string {
  const sides = sided === "double" ? "2 sides" : sided === "single" && "1 side";
  return joined([namesIn([...materials, ...worksOn]).join(", "), sides, makes > 1 && `makes ×${inDigits(makes)}`]);
}

/** "600 × 900 mm × 12". */
export const sizeWords = ({ item, target }: Pick<QueueEntry, "item" | "target">): string =>
  joined([size(item.width_mm, item.height_mm), target > 1 && `× ${inDigits(target)}`], " ");

export interface DueWords {
  label: string;
  date?: string;
  tone: "late" | "soon" | "later";
}

/** How far off a job is due, by calendar days. */
export function dueWords(at: Instant | undefined, now: Instant): DueWords {
  const due = at && jobDateHere(at);
  const days = daysAway(due, now);
  if (days === undefined) return { label: "No date", tone: "later" };
  const date = dateAs(due, "d MMM");
  if (days < 0) return { label: "Overdue", date, tone: "late" };
  if (days < 2) return { label: days ? "Tomorrow" : "Today", tone: "soon" };
  return { label: days < 7 ? dateAs(due, "EEE") : date, tone: "later" };
}

/** The same where nothing else tells that it is a due date. */
export const dueSaid = ({ label, date, tone }: DueWords): string =>
  tone === "late" ? joined([label, date], " ") : `Due: ${label}`;

export const stockWords = (used: readonly UsedStock[]): string =>
  distinct(used.map(({ stock, name }) => stock || name)).join(", ");

function materialUseWords({ qty, unit, name, batch, waste = 0 }: MaterialUse): string {
  const amount = `${inDigits(qty)} ${FLOOR_UNIT_WORDS.get(unit) ?? unit}`;
  return joined([amount, name, batch && `· ${batch}`, waste > 0 && `(${inDigits(waste)} wasted)`], " ");
}

/** What somebody has told of it; what was only planned doesn't count. */
export const toldWords = (used: readonly MaterialUse[]): string =>
  used
    .filter(({ source }) => source !== "estimate")
    .map(materialUseWords)
    .join("; ");

/** What a recent print has used: as somebody told it, else as planned. Nothing when nobody knows. */
export function usedWords({ used, materials }: Pick<RecentPrint, "used" | "materials">): string | undefined {
  const told = toldWords(used);
  if (told) return `Used: ${told}`;
  if (used.length) return `Planned (nobody said): ${used.map(materialUseWords).join("; ")}`;
  const names = joined(
    materials.map(({ name }) => name),
    ", ",
  );
  return names ? `Planned: ${names}` : undefined;
}

/** "Last made with: White roll, 24A, 5 Mar by Mei". */
export function madeWithWords({ stock, name, batch, at, who, source }: LastUse): string {
  const when = joined([dateAs(at, "d MMM"), who && `by ${who}`], " ");
  const words = `Last made with: ${joined([stock || name || "its planned stock", batch, when], ", ")}`;
  return source === "estimate" ? `${words} (as planned; nobody said otherwise)` : words;
}

/** The pages of a file that are one piece's: "pages 1, 2 and 4 (Left, Right)". */
export function pagesWords(pages: NonNullable<PrintFile["pages"]>): string {
  const numbers = [...new Set(pages.map(({ page }) => page))].sort((one, other) => one - other);
  const last = numbers.pop();
  if (last === undefined) return "";
  const words = numbers.length ? `pages ${numbers.join(", ")} and ${last}` : `page ${last}`;
  const parts = joined(
    pages.map(({ part }) => part),
    ", ",
  );
  return parts ? `${words} (${parts})` : words;
}
