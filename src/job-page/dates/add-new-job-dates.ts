import { save } from "@/app-frame/save";
import type { NewJobDate } from "@/records/job-dates";
import { sayError } from "@/screen-kit/dialogs";

/**
 * Puts the dates on a job that was just made, one after another. It never fails: what couldn't be added is said, and
 * the others still go.
 */
export async function addNewJobDates(jobId: string, dates: NewJobDate[]): Promise<void> {
  for (const date of dates) await save("jobDates:add", { jobId, ...date }).catch(sayError);
}
