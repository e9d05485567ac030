import { parseISO } from "date-fns/parseISO";
import { dateAs } from "@/screen-kit/words";

/** How often an event can be set to repeat here. Other calendars know finer rules, which are kept as they are. */
export const REPEATS = [
  { key: "none", label: "Doesn't repeat" },
  { key: "daily", label: "Every day", unit: "day" },
  { key: "weekly", label: "Every week", unit: "week" },
  { key: "monthly", label: "Every month", unit: "month" },
  { key: "yearly", label: "Every year", unit: "year" },
] as const;

export type RepeatKey = (typeof REPEATS)[number]["key"];

export const ruleOf = (repeat: RepeatKey): string | null => (repeat === "none" ? null : `FREQ=${repeat.toUpperCase()}`);

const partsOf = (rule: string): Map<string, string> =>
  new Map(
    rule
      .replace(/^\s*RRULE:/i, "")
      .split(";")
      .flatMap((part) => {
        const [, name = "", value = ""] = /^([^=]+)=(.*)$/s.exec(part.trim()) ?? [];
        return name ? [[name.trim().toUpperCase(), value.trim()] as const] : [];
      }),
  );

/** The choice that has the same frequency as a rule; nothing for one that repeats in a way not offered here. */
export function repeatOf(rule?: string): (typeof REPEATS)[number] | undefined {
  const [none, ...choices] = REPEATS;
  if (!rule) return none;
  const frequency = partsOf(rule).get("FREQ")?.toLowerCase();
  return choices.find(({ key }) => key === frequency);
}

/** A rule in words: "Every 2 weeks until 30 Jun 2026". Nothing for one that can't be told in few. */
export function describeRule(rule: string): string | undefined {
  const choice = repeatOf(rule);
  if (!choice || choice.key === "none") return undefined;
  const parts = partsOf(rule);
  const interval = Math.max(1, Number(parts.get("INTERVAL")) || 1);
  const every = interval === 1 ? `Every ${choice.unit}` : `Every ${interval} ${choice.unit}s`;
  const count = Number(parts.get("COUNT"));
  return count ? `${every}, ${count} times` : `${every}${untilWords(parts.get("UNTIL"))}`;
}

function untilWords(until = ""): string {
  const last = parseISO(/^\d{8}/.exec(until)?.[0] ?? "");
  return Number.isNaN(last.getTime()) ? "" : ` until ${dateAs(last, "d MMM yyyy")}`;
}
