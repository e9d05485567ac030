import { openJob } from "@/app-frame/opening/open-job";
import type { DatedInstallDay } from "@/records/install-days";
import type { DatedJobDate } from "@/records/job-dates";
import type { DatedJob, JobCodeParts } from "@/records/jobs";
import { installAddressOf, jobSiteOf } from "@/records/places";
import { jobStage } from "@/records/status-words";
import { dayTitle } from "@/screen-kit/days/day-words";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { joined } from "@/words/joined";
import { openInstallDay } from "../install-day/open-install-day";
import { type AgendaEntry, hoursWords, type Placed } from "./agenda-entry";
import { attributeDate } from "./attribute-date";

/** What the rows of jobs depend on beside the jobs themselves. */
export interface JobRowOptions {
  /** Writes a job's code the way the business has chosen. */
  codeOf: (job: JobCodeParts) => string;
  editJobs: boolean;
}

/** Install days and bump outs. `job` is the record of the day's job, where that was read, too. */
export function installEntry(
  install: Placed<DatedInstallDay>,
  job: DatedJob | undefined,
  { codeOf, editJobs }: JobRowOptions,
): AgendaEntry {
  const { jobId, dayId, at, tbc, typeName, kind, stage, note } = install;
  const where = lineOf(installAddressOf(job?.attributes, job?.venueAddress));
  const about = joined([partOf(install), where, job?.parent?.name]);
  return {
    key: `install:${jobId} ${dayId}`,
    at,
    title: job ? titleOf(job, codeOf) : joined([install.number, install.job]),
    time: tbc ? "All day · TBC" : hoursWords(install),
    subtitle: joined([about, note], "\n"),
    where,
    pill: { label: typeName || (kind === "bump_out" ? "Bump out" : "Install"), color: jobStage(stage)?.color },
    onPress: () => (editJobs ? openSheet(install, job) : openJob(jobId)),
  };
}

/** "Crane day 2 of 3", "Install day 1 of 3"; the only install day needs no name. */
function partOf({ typeName, kind, n, of }: DatedInstallDay): string | undefined {
  const name = typeName || (kind === "bump_out" ? "Bump out" : undefined);
  return of > 1 ? `${name ?? "Install day"} ${n} of ${of}` : name;
}

function openSheet({ jobId, dayId, of, lines, ...install }: DatedInstallDay, job?: DatedJob): void {
  const { n, kind = "install", day, from = "", to = "", note = "" } = install;
  openInstallDay({
    jobId,
    id: dayId,
    n: String(n),
    kind,
    title: dayTitle(install, of),
    day,
    from,
    to: from && to,
    count: String(lines?.length ?? 0),
    note,
    only: of > 1 ? "" : "1",
    job: job?.name || install.job,
  });
}

/** The dates that a job bears itself, with where each one leads to. */
const JOB_DATES = {
  due_date: { label: "Due" },
  install_date: { label: "Install", placeOf: installAddressOf },
  event_date: { label: "Event", placeOf: jobSiteOf },
  delivery_date: { label: "Delivery", placeOf: jobSiteOf },
  artwork_due_date: { label: "Artwork due" },
} satisfies Record<string, { label: string; placeOf?: typeof jobSiteOf }>;

/** `hasOwnRow` tells of a date by its key that it shows already, in another way. */
export const attributeEntries = (
  job: DatedJob,
  hasOwnRow: (key: string) => boolean,
  { codeOf }: JobRowOptions,
): AgendaEntry[] =>
  Object.entries<{ label: string; placeOf?: typeof jobSiteOf }>(JOB_DATES).flatMap(([key, { label, placeOf }]) => {
    const date = hasOwnRow(key) ? undefined : attributeDate(job.attributes?.[key]);
    if (!date) return [];
    const where = lineOf(placeOf?.(job.attributes, job.venueAddress));
    return {
      ...date,
      key: `${job._id} ${key}`,
      title: titleOf(job, codeOf),
      subtitle: joined([where, job.parent?.name]),
      where,
      pill: { label, color: jobStage(job.stage)?.color },
      onPress: () => openJob(job._id),
    };
  });

/** The dates that were put on a job one by one, less its install days. */
export function jobDateEntry(date: Placed<DatedJobDate>): AgendaEntry {
  const { jobId, id, at, number, job, stage, people, done, name } = date;
  return {
    key: `jobdate:${jobId} ${id}`,
    at,
    title: joined([number, job]),
    time: hoursWords(date),
    subtitle: joined([people?.join(", "), done && "Done"]),
    pill: { label: name, color: jobStage(stage)?.color },
    onPress: () => openJob(jobId),
  };
}

/** Here only the flag puts a job on hold, not the word that imported jobs bear. */
const titleOf = (job: DatedJob, codeOf: JobRowOptions["codeOf"]): string =>
  joined([codeOf({ ...job, onHold: job.attributes?.on_hold === true }), job.name]);

const lineOf = (address?: string) => (address ? placeLine(address) : undefined);
