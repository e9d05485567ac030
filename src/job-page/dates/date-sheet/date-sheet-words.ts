import { isInstallDayKind } from "@/records/install-days";
import type { JobDateKind } from "@/records/job-dates";
import { linesMoveTo, linesOnIt } from "@/screen-kit/days/day-words";
import type { JobDateParams } from "../open-date";
import type { DateForm } from "./date-form";

/** Says that the lines on an install day move with it. */
export function linesThatMove(
  { id, lines, day }: JobDateParams,
  form: DateForm,
  kind: JobDateKind,
): string | undefined {
  return id && isInstallDayKind(kind) ? linesMoveTo(form.day, Number(lines), day) : undefined;
}

/** What is asked before a date comes off the job. */
export function takeOffQuestion({ title, lines }: JobDateParams, kind: JobDateKind): [title: string, message: string] {
  const count = Number(lines) || 0;
  const onSite = count ? `${linesOnIt(count)} go back on the job's install date.` : "Nothing is on it yet.";
  return [
    `Take ${title?.toLowerCase() || "this date"} off the job?`,
    isInstallDayKind(kind) ? onSite : "You can add it again later.",
  ];
}
