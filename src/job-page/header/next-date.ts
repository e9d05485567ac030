import type { Instant } from "@/records/time";
import { daysAway, howFar } from "@/screen-kit/words";
import { dateWords, type JobDateFact } from "../job-fields";

interface NextDate {
  words: string;
  /** Today or tomorrow. */
  soon: boolean;
}

/** The date that comes next, or the first one when all are past. Takes the dates earliest first. */
export function nextDate(dates: JobDateFact[], now: Instant): NextDate | undefined {
  const dated = dates.filter(({ at }) => at !== undefined);
  const next = dated.find(({ at }) => (daysAway(at, now) ?? -1) >= 0) ?? dated[0];
  if (!next) return undefined;
  const days = daysAway(next.at, now);
  const soon = days === 0 || days === 1;
  const words = `${next.label} ${dateWords(next.key, next.at, now)}`;
  return { words: soon ? `${words} · ${howFar(days)}` : words, soon };
}
