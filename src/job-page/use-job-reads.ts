import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { useJobLevelSuggestions, useJobSuggestions } from "@/work-intake/job-suggestions/job-suggestions";

/** Everything that the job page reads itself, asked for at the same time. Only the detail has to arrive. */
export function useJobReads(jobId: string) {
  const { runJobs, editJobs, lead } = useRole();
  useReadsOfBlocks(jobId);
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

const QUIETLY = { notifyOnChangeProps: [] };

/**
 * What blocks at the top of the first tabs read themselves. They ask for it with the job, or each would push away what
 * stands below it just when that is tapped.
 */
function useReadsOfBlocks(jobId: string) {
  const { addFiles, tab } = useRole();
  const about = tab("overview") ? { jobId } : null;
  useRpc("jobPeople:get", about, QUIETLY);
  useRpc("jobDates:list", about, QUIETLY);
  useRpc("artwork:suggestions", addFiles ? { projectId: jobId } : null, QUIETLY);
  useRpc("scripts:buttons", { on: "job" }, QUIETLY);
}

export type JobReads = ReturnType<typeof useJobReads>;
