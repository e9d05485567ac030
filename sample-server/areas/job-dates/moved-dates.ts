import { isInstallDayKind } from "../../../src/records/install-days";
import { dayOf } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { hearersOf } from "../job-people/hearers";
import { aboutJob, tell, tellWhoIsOn } from "../notifications/telling";
import { typeOf } from "./date-types";
import { datesOf } from "./dates-of-jobs";
import type { StoredJobDate } from "./rows";
import { whenOf, wordsOf } from "./when-of";

/**
 * Call it before a job changes, and what it gives afterwards: whoever is on a date that has moved hears of it, and of an
 * install so does whoever hears of the job. When one that is ahead has gone, also with its job, those on it hear of that.
 */
export function watchDates(jobId: string | undefined, visit: Visit): () => void {
  const before = allOf(jobId, visit);
  return () => {
    const after = allOf(jobId, visit);
    for (const date of after) {
      const old = before.find(({ _id }) => _id === date._id);
      if (!old || (old.day === date.day && old.from === date.from)) continue;
      const about = aboutJob(visit.get(entities, date.jobId));
      const isInstall = isInstallDayKind(date.kind);
      const { label } = typeOf(date);
      const news = {
        ...about,
        summary: `moved ${isInstall ? `the ${label.toLowerCase()}` : `“${label}”`} to ${whenOf(date)}`,
        kind: "install.moved",
        ...(isInstall ? { type: "install", href: `${about.href}/install` } : { type: "job" }),
      };
      tell([...(date.userIds ?? []), ...(isInstall ? hearersOf(date.jobId, visit) : [])], news, visit);
    }
    const today = dayOf(new Date(visit.now));
    for (const date of before)
      if (!date.done && date.day >= today && after.every(({ _id }) => _id !== date._id))
        tellPeople(date, date.userIds, undefined, visit);
  };
}

/** Nobody goes out for a job that was deleted, archived or lost. */
const allOf = (_id: string | undefined, visit: Visit): StoredJobDate[] =>
  visit.quietly((records) =>
    records
      .list(entities, { _id, kind: "project" })
      .filter(({ status, stage }) => status !== "archived" && stage !== "lost")
      .flatMap((job) => datesOf(job, records)),
  );

export function tellPeople(
  date: StoredJobDate,
  before: string[] | undefined,
  after: string[] | undefined,
  visit: Visit,
): void {
  const about = aboutJob({ _id: date.jobId });
  tellWhoIsOn({ title: wordsOf(date), before, after }, { ...about, type: "job", kind: "job.added" }, visit);
}
