import { useRole } from "@/app-frame/roles";
import { useRpc } from "@/app-frame/use-rpc";
import { useJobLevelSuggestions, useJobSuggestions } from "@/work-intake/job-suggestions/job-suggestions";

/** Everything that the job page reads itself, asked for at the same time. Only the detail has to arrive. */
export function useJobReads(jobId: string) {
  const { runJobs, editJobs, lead } = useRole();
  return {
    detail: useRpc("entities:getDetail", { entityId: jobId }),
    venue: useRpc("entities:jobVenue", { jobId }),
    files: useRpc("artworkFiles:forEntity", { entityId: jobId }).data?.files,
    contacts: useRpc("entities:installContacts", { jobId }).data,
    installerLink: useRpc("portal:installLink", runJobs ? { projectId: jobId } : null).data ?? undefined,
    suggestions: useJobSuggestions(jobId, lead),
    jobLevelSuggestions: useJobLevelSuggestions(jobId, lead || editJobs),
  };
}

export type JobReads = ReturnType<typeof useJobReads>;
