import { didItLand } from "@/app-frame/did-it-land";
import { rpc } from "@/app-frame/server-client";
import { readNow } from "@/app-frame/use-rpc";
import type { NewJobDate } from "@/records/job-dates";
import { sayError } from "../dialogs";

/**
 * Puts the dates on a job that was just made, one after another. It never fails: what couldn't be added is said, and
 * the others still go. The caller refreshes the reads once the job is complete.
 */
export async function addNewJobDates(jobId: string, dates: NewJobDate[]): Promise<void> {
  for (const date of dates)
    await rpc("mutation", "jobDates:add", { jobId, ...date })
      .catch(didItLand(() => isOnJob(jobId, date)))
      .catch(sayError);
}

async function isOnJob(jobId: string, { kind, type, day }: NewJobDate): Promise<boolean> {
  const { dates } = await readNow("jobDates:list", { jobId });
  return dates.some((one) => one.day === day && (one.typeKey ?? one.kind) === (type ?? kind));
}
