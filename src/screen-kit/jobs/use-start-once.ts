import { readNow } from "@/app-frame/reading/use-rpc";
import { type Added, useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { JobCard, StartedJob } from "@/records/jobs";
import { isSameValue } from "@/screen-kit/saving/same-value";

interface NamedStart {
  name?: string | null;
  /** Who it is for. Nothing where the server finds that. */
  customerId?: string | null;
}

const hasItsName = (job: JobCard, { name }: NamedStart) => !name || job.name === name.trim();

/** A colleague may have started one of the same name for somebody else. */
const isForThem = async ({ _id }: JobCard, { customerId }: NamedStart) =>
  !customerId || (await readNow("entities:getDetail", { entityId: _id }))?.parent?._id === customerId;

/**
 * Has a job started once, though the answer gets lost. `wanted` is all that is sent of it, so that the user is told when
 * an earlier try has come through with something else. `isNamed` tells the names that the new job can have.
 */
export function useStartOnce<Wanted extends NamedStart>(isNamed: (job: JobCard, sent: Wanted) => boolean = hasItsName) {
  const { add } = useAddOnce<JobCard, Wanted>({
    read: ({ name }) => readNow("entities:jobCards", { search: name || undefined }),
    idOf: ({ _id }) => _id,
    isFrom: async (job, sent) => isNamed(job, sent) && isForThem(job, sent),
  });

  return async (wanted: Wanted, start: () => Promise<StartedJob>): Promise<StartedJob> => {
    const started: Added<StartedJob, JobCard, Wanted> = await add(wanted, start);
    if (!started.entry) return started.answer;
    if (!isSameValue(started.sent, wanted))
      showAlert("It was started already", "Your first try got through after all, with what you had filled in then.");
    return { entityId: started.entry._id };
  };
}
