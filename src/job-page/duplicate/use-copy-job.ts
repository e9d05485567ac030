import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import type { NewJobDate } from "@/records/job-dates";
import type { JobCard } from "@/records/jobs";
import type { Day } from "@/records/time";
import { addNewJobDates } from "@/screen-kit/jobs/add-new-job-dates";

/** Copies a job once, puts the new dates on the copy and gives its id. Without a day its dates stay as they are. */
export function useCopyJob(jobId: string, name?: string) {
  const copies = useAddOnce<JobCard, Day | undefined>({
    read: () => readNow("entities:jobCards", { search: name }),
    idOf: ({ _id }) => _id,
    // Whatever has come up under this name since is the copy.
    isFrom: () => true,
  });

  return async (newDates: NewJobDate[], when?: Day): Promise<string> => {
    const copy = await copies.add(when, () => save("jobs:duplicate", { entityId: jobId, when }));
    if (copy.entry && copy.sent !== when)
      showAlert("It was copied already", "Your first try got through after all, with the dates as you had them then.");
    const copyId = copy.entry ? copy.entry._id : copy.answer.entityId;
    await addNewJobDates(copyId, newDates);
    return copyId;
  };
}
