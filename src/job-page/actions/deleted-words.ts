import type { DeletedJobInfo } from "@/records/deleted-jobs";
import type { Instant } from "@/records/time";
import { ago } from "@/screen-kit/words";

/** What became of a deleted job, and how long it can still be brought back. */
export function deletedWords(job: DeletedJobInfo, now: Instant): string {
  const { number, name, deletedAt, deletedBy, daysLeft, mayBringBack } = job;
  const what = number === undefined ? name : `${number} ${name}`;
  const who = deletedBy ? ` by ${deletedBy}` : "";
  const left = daysLeft <= 1 ? "one more day" : `${daysLeft} more days`;
  const ask = mayBringBack ? "" : " An owner or admin can bring it back.";
  return `${what}. Deleted ${ago(deletedAt, now)}${who}. It waits in Deleted jobs for ${left}, then it's gone for good.${ask}`;
}
