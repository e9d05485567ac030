import { differenceInCalendarDays, startOfDay } from "date-fns";
import type { Visit } from "../../engine/store";
import { missedDateOf } from "../entities/jobs";
import { entities } from "../entities/tables";
import { wordFor } from "../job-dates/dates-of-jobs";
import { alerts, type StoredAlert } from "./tables";

/** An alert for each job that is late now, raised anew every day, with what somebody has done about it. */
export const lateJobs = (visit: Visit): StoredAlert[] =>
  visit.list(entities, { kind: "project" }).flatMap((job) => {
    const missed = missedDateOf(job, visit.now);
    if (!missed) return [];
    const _id = `alert-late-${job._id}`;
    return {
      ...visit.see(alerts, _id),
      _id,
      severity: "warning",
      title: `${job.name} is past its ${wordFor(missed.key)?.toLowerCase()} date`,
      kind: "late",
      lastSeenAt: startOfDay(visit.now).getTime(),
      seenCount: differenceInCalendarDays(visit.now, missed.at),
      projectId: job._id,
      group: "late-jobs",
      groupMany: "jobs are past their date",
      groupSeeAll: { label: "See them all" },
    };
  });
