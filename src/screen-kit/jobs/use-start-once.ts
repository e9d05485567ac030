import { readNow } from "@/app-frame/reading/use-rpc";
import { type Added, useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { JobCard, StartedJob } from "@/records/jobs";
import { isSameValue } from "@/screen-kit/saving/same-value";

interface NamedStart {
  name?: string | null;
}

const hasItsName = (job: JobCard, { name }: NamedStart) => !name || job.name === name.trim();

/**
 * Has a job started once, though the answer gets lost. `wanted` is all that is sent of it, so that the user is told when
 * an earlier try has come through with something else. `isFrom` tells the new job among those found by its name.
 */
export function useStartOnce<Wanted extends NamedStart>(isFrom: (job: JobCard, sent: Wanted) => boolean = hasItsName) {
  const { add } = useAddOnce<JobCard, Wanted>({
    read: ({ name }) => readNow("entities:jobCards", { search: name || undefined }),
    idOf: ({ _id }) => _id,
    isFrom,
  });

  return async (wanted: Wanted, start: () => Promise<StartedJob>): Promise<StartedJob> => {
    const started: Added<StartedJob, JobCard, Wanted> = await add(wanted, start);
    if (!started.entry) return started.answer;
    if (!isSameValue(started.sent, wanted))
      showAlert("It was started already", "Your first try got through after all, with what you had filled in then.");
    return { entityId: started.entry._id };
  };
}
