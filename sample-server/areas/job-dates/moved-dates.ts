import { isInstallDayKind } from "../../../src/records/install-days";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { hearersOf } from "../job-people/hearers";
import { aboutJob, tell } from "../notifications/telling";
import { typeOf } from "./date-types";
import { datesOf } from "./dates-of-jobs";
import type { StoredJobDate } from "./rows";
import { whenOf } from "./when-of";

/**
 * Call it before a job changes, and what it gives afterwards: whoever is on a date that has moved hears of it, and of an
 * install so does whoever hears of the job.
 */
export function watchDates(jobId: string | undefined, visit: Visit): () => void {
  const before = allOf(jobId, visit);
  return () => {
    for (const date of allOf(jobId, visit)) {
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
  };
}

const allOf = (jobId: string | undefined, visit: Visit): StoredJobDate[] =>
  jobId ? visit.quietly((records) => datesOf(records.get(entities, jobId), records)) : [];
