import { useRpc } from "@/app-frame/reading/use-rpc";
import type { FieldSuggestion, JobLevelSuggestion } from "@/records/job-suggestions";

/** The kinds beyond the basic ones that this app can draw; the server leaves out what isn't named. */
export const KNOWS_KINDS = ["behind_product"];

/** What the assistant proposes for the fields of a job, by their keys. */
export const useJobSuggestions = (jobId: string, enabled: boolean): ReadonlyMap<string, FieldSuggestion> =>
  new Map(
    useRpc("jobSuggestions:list", enabled ? { jobId } : null).data?.map((suggestion) => [suggestion.field, suggestion]),
  );

/** What the assistant proposes for a job as a whole. */
export const useJobLevelSuggestions = (jobId: string, enabled: boolean): JobLevelSuggestion[] =>
  useRpc("jobSuggestions:job", enabled ? { jobId, knows: KNOWS_KINDS } : null).data ?? [];
