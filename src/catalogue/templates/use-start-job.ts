import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import { addNewJobDates } from "@/job-page/dates/add-new-job-dates";
import { showAlert } from "@/platform/alert";
import type { NewJobDate } from "@/records/job-dates";
import type { JobProposal } from "@/records/job-proposals";
import type { JobCard } from "@/records/jobs";
import { isSameValue } from "@/screen-kit/same-value";
import { type Said, toAsk, whatIsMissing } from "./start-rules";

/** Starts a job from a template once, puts the new dates on it and gives its id. */
export function useStartJob(templateId: string) {
  const starts = useAddOnce<JobCard, JobProposal>({
    read: ({ name }) => readNow("entities:jobCards", { search: name || undefined }),
    idOf: ({ _id }) => _id,
    isFrom: (job, { name }) => !name || job.name === name.trim(),
  });

  return async (said: Said, newDates: NewJobDate[]): Promise<string> => {
    const proposal = await readNow("jobs:templateProposal", { templateId, ...toAsk(said) });
    const missing = whatIsMissing(proposal);
    if (missing) throw new Error(missing);
    const { name, customerId } = proposal;
    const started = await starts.add(proposal, () => save("jobs:startFromProposal", { proposal, name, customerId }));
    if (started.entry && !isSameValue(started.sent, proposal))
      showAlert("It was started already", "Your first try got through after all, with what you had filled in then.");
    const jobId = started.entry ? started.entry._id : started.answer.entityId;
    await addNewJobDates(jobId, newDates);
    return jobId;
  };
}
