import type { PinnedRecord } from "@/records/chats";
import type { JobOption, usePickJob } from "@/screen-kit/jobs/use-pick-job";
import type { NamedJob } from "./draft";

export type PickJob = ReturnType<typeof usePickJob>;

/** Has the user pick a job to name; the one that the chat is about stands first, whether it is open or not. */
export async function pickJobNamed(
  pickJob: PickJob,
  title: string,
  chatJob?: PinnedRecord,
): Promise<NamedJob | undefined> {
  const chatJobFirst = (jobs: JobOption[]): JobOption[] => {
    if (!chatJob) return jobs;
    const { id: key, name } = chatJob;
    const own = jobs.find((job) => job.key === key) ?? { key, name, label: name };
    return [{ ...own, subtitle: "This chat's job", current: true }, ...jobs.filter((job) => job !== own)];
  };
  const job = await pickJob({ title, arrange: chatJobFirst });
  return job ? { id: job.key, label: job.label } : undefined;
}
