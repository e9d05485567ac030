import type { InstallDay, InstallLine } from "@/records/install-days";
import type { InstallDayParams } from "@/schedule-sites/install-day/open-install-day";
import { dayTitle } from "@/screen-kit/days/day-words";
import type { InstallDaysReply } from "@/server-calls/line-installs";
import { installGroups } from "./install-groups";
import type { LineInstallParams } from "./open-line-install";

/** What the sheet of a job's install day is opened with. */
export const dayParams = (jobId: string, day: InstallDay, days: InstallDay[]): InstallDayParams => ({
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
});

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

/** The line that a sheet is open on, as the job's days have it. One that was opened without a step may have got it since. */
export const lineIn = (reply: InstallDaysReply, { jobId, itemId, stepId }: LineInstallParams) =>
  installGroups(reply)
    .flatMap(({ day, lines }) => lines.map((line) => lineParams(jobId, line, day, reply)))
    .find((line) => line.itemId === itemId && (!stepId || line.stepId === stepId));
