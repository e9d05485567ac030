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
 * Call it before a job changes, and what it gives afterwards: whoever is on an install that has moved hears of it, and so
 * does whoever hears of the job.
 */
export function watchInstalls(jobId: string | undefined, visit: Visit): () => void {
  const before = installsOf(jobId, visit);
  return () => {
    for (const date of installsOf(jobId, visit)) {
      const old = before.find(({ _id }) => _id === date._id);
      if (!old || (old.day === date.day && old.from === date.from)) continue;
      const about = aboutJob(visit.get(entities, date.jobId));
      const summary = `moved the ${typeOf(date).label.toLowerCase()} to ${whenOf(date)}`;
      const news = { ...about, summary, type: "install", kind: "install.moved", href: `${about.href}/install` };
      tell([...(date.userIds ?? []), ...hearersOf(date.jobId, visit)], news, visit);
    }
  };
}

const installsOf = (jobId: string | undefined, visit: Visit): StoredJobDate[] =>
  jobId
    ? visit
        .quietly((records) => datesOf(records.get(entities, jobId), records))
        .filter(({ kind }) => isInstallDayKind(kind))
    : [];
