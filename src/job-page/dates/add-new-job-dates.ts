import { rpc } from "@/app-frame/server-client";
import type { NewJobDate } from "@/records/job-dates";
import { sayError } from "@/screen-kit/dialogs";

/**
 * Puts the dates on a job that was just made, one after another. It never fails: what couldn't be added is said, and
 * the others still go. The caller refreshes the reads afterwards.
 */
export async function addNewJobDates(jobId: string, dates: NewJobDate[]): Promise<void> {
  for (const date of dates) await rpc("mutation", "jobDates:add", { jobId, ...date }).catch(sayError);
}
