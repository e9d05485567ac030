import { addDays } from "date-fns/addDays";
import { startOfDay } from "date-fns/startOfDay";
import { isInstallDayKind } from "../../../src/records/install-days";
import type { Place, SharingSchedule } from "../../../src/records/location";
import { jobStage } from "../../../src/records/status-words";
import { dayOf } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { datedJobs, datesOf } from "../job-dates/dates-of-jobs";
import type { StoredJobDate } from "../job-dates/rows";
import { usersOf } from "../job-people/hearers";
import { jobPeople } from "../job-people/tables";
import { workHours } from "./work-hours";

/**
 * Which readings of somebody's phone are wanted today: those of work hours, of the sites of their jobs, and of a whole day
 * off on which they have a job.
 */
export function scheduleOf(visit: Visit): Omit<SharingSchedule, "always"> {
  const start = startOfDay(visit.now);
  const [today, whole] = [dayOf(start), { from: start.getTime(), to: addDays(start, 1).getTime() }];
  const days = datedJobs(visit)
    .filter(({ stage }) => !jobStage(stage)?.terminal)
    .flatMap((job) => daysOn(job, visit).map(({ day, done }) => ({ job, day, done })))
    .filter(({ day, done }) => !done || day === today);
  const hours = workHours(start);
  return {
    ...whole,
    windows: !hours.length && days.some(({ day }) => day === today) ? [whole] : hours,
    sites: [...new Set(days.map(({ job }) => job))].flatMap((job) => placeOf(job, visit) ?? []),
  };
}

/** The dates of a job on which somebody is out for it: those they were put on, and its installs that nobody was put on. */
function daysOn(job: StoredEntity, visit: Visit): StoredJobDate[] {
  const me = visit.staff._id;
  const isOnJob = usersOf(visit.list(jobPeople, { jobId: job._id }), visit).includes(me);
  return datesOf(job, visit).filter(({ kind, userIds }) =>
    userIds?.length ? userIds.includes(me) : isOnJob && isInstallDayKind(kind),
  );
}

function placeOf({ venueId = "" }: StoredEntity, { see }: Visit): Place | undefined {
  const { lat, lng } = see(entities, venueId)?.attributes ?? {};
  return typeof lat === "number" && typeof lng === "number" ? { lat, lng } : undefined;
}
