/*
 * Works out from the jobs as they stand which of them have missed a date, and builds an alert for
 * each one, reading but never writing what was kept under its id.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { startOfDay } from "date-fns/startOfDay";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { missedDateOf } from "../job-dates/next-date";
import { alerts, type StoredAlert } from "./tables";

/** An alert for each job that is late now, raised anew every day, with what somebody has done about it. */
export const lateJobs = (visit: Visit): StoredAlert[] =>
  visit.list(entities, { kind: "project" }).flatMap((job) => {
    const missed = missedDateOf(job, visit);
    if (!missed) return [];
    const _id = `alert-late-${job._id}`;
    // What was kept goes in first, so a claim or a snooze stays while the fields after it come out
    // fresh. With lastSeenAt at today's midnight, yesterday's claim is the older of the two.
    return {
      ...visit.see(alerts, _id),
      _id,
      severity: "warning",
      title: `${job.name} is past its ${missed.label.toLowerCase()} date`,
      kind: "late",
      lastSeenAt: startOfDay(visit.now).getTime(),
      seenCount: differenceInCalendarDays(visit.now, missed.at),
      projectId: job._id,
      group: "late-jobs",
      groupMany: "jobs are past their date",
      groupSeeAll: { label: "See them all" },
    };
  });
