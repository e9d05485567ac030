import { readNow } from "@/app-frame/use-rpc";
import { money } from "@/screen-kit/words";

/**
 * A quote goes out with the job's figures of that moment. Tells when they aren't those that the user has `seen`, which is
 * nothing until they were read.
 */
export async function totalSince(jobId: string, seen?: number): Promise<string | undefined> {
  const now = seen === undefined ? undefined : (await readNow("lines:totals", { jobId })).total;
  if (now === undefined || now === seen) return undefined;
  return `The job has changed meanwhile: the quote comes to ${money(now, true)} now, not ${money(seen, true)}.`;
}
