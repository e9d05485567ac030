import { nothingIfRefused } from "@/app-frame/api-error";
import { readNow } from "@/app-frame/use-rpc";
import type { Instant } from "@/records/time";

/** When the latest e-mail about a job came or went. The phone's own clock may be another one. */
export async function lastMailOn(jobId: string): Promise<Instant> {
  const job = await readNow("entities:getDetail", { entityId: jobId }).catch(nothingIfRefused);
  return Math.max(0, ...(job?.threads ?? []).map(({ lastMessageAt }) => lastMessageAt));
}

/** Whether an e-mail that names the invoice has gone out about the job since. The invoice itself doesn't tell. */
export async function isSentSince(reference: string, jobId: string, since: Instant): Promise<boolean> {
  const job = await readNow("entities:getDetail", { entityId: jobId });
  const moved = job?.threads.filter(({ lastMessageAt }) => lastMessageAt > since) ?? [];
  const read = await Promise.all(moved.map(({ _id }) => readNow("inbox:getThread", { threadId: _id })));
  return read
    .flatMap((thread) => thread?.messages ?? [])
    .filter(({ direction, sentAt }) => direction === "outbound" && sentAt > since)
    .some(({ subject, body, snippet }) => [subject, body, snippet].some((words) => words?.includes(reference)));
}
