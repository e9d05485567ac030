import type { InstallDay, InstallLine } from "@/records/install-days";
import type { Instant } from "@/records/time";
import type { InstallDayParams } from "@/schedule-sites/install-day/open-install-day";
import { dayTitle, dayWords, timeWords } from "@/screen-kit/day-words";
import type { InstallDaysReply } from "@/server-calls/line-installs";
import type { LineInstallParams } from "./open-line-install";

/** What the sheet of a job's install day is opened with. */
export const dayParams = (jobId: string, day: InstallDay, days: InstallDay[], now?: Instant): InstallDayParams => ({
  jobId,
  id: day.id,
  n: String(day.n),
  kind: day.kind ?? "install",
  title: dayTitle(day, days.length),
  day: day.day,
  from: day.from ?? "",
  to: day.to ?? "",
  count: String(day.count),
  note: day.note ?? "",
  only: days.length === 1 ? "1" : "",
  firstDay: firstOther(day, days, now),
});

/** The day that the lines go back to when theirs is taken off, in words. */
function firstOther(day: InstallDay, days: InstallDay[], now?: Instant): string {
  const others = days.filter(({ id }) => id !== day.id);
  const first = others.find(({ kind }) => kind !== "bump_out") ?? others[0];
  return first ? [dayWords(first.day, false, now), timeWords(first)].filter(Boolean).join(", ") : "";
}

/** What the sheet of a line is opened with, from the group that it stands in. */
export const lineParams = (
  jobId: string,
  { itemId, stepId = "", name, slot, addsStep }: InstallLine,
  day: InstallDay | undefined,
  { jobDay, installStep = "Installation" }: InstallDaysReply,
): LineInstallParams => ({
  jobId,
  itemId,
  stepId,
  name,
  day: slot?.day ?? day?.day ?? jobDay ?? "",
  dayId: day?.id ?? "",
  from: slot?.from ?? "",
  to: slot?.to ?? "",
  own: slot ? "1" : "",
  adds: addsStep ? installStep : "",
});
