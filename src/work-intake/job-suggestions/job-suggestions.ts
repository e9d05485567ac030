import { useRpc } from "@/app-frame/use-rpc";
import type { FieldSuggestion, JobLevelSuggestion } from "@/records/job-suggestions";

/** The kinds beyond the basic ones that this app can draw; the server leaves out what isn't named. */
export const KNOWS_KINDS = ["behind_product"];

const noFields: ReadonlyMap<string, FieldSuggestion> = new Map();

/** What the assistant proposes for the fields of a job, by their keys. Nothing is proposed yet. */
export const useJobSuggestions = (_jobId: string, _enabled: boolean): ReadonlyMap<string, FieldSuggestion> => noFields;

/** What the assistant proposes for a job as a whole. */
export const useJobLevelSuggestions = (jobId: string, enabled: boolean): JobLevelSuggestion[] =>
  useRpc("jobSuggestions:job", enabled ? { jobId, knows: KNOWS_KINDS } : null).data ?? [];
