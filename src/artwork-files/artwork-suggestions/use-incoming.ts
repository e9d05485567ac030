import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import type { ArtworkSuggestion } from "@/records/incoming-artwork";

const NONE: ArtworkSuggestion[] = [];

/** What came in for a job and is on no line yet; nothing for those who may not add files. */
export function useIncoming(jobId: string): ArtworkSuggestion[] {
  const { addFiles } = useRole();
  return useRpc("artwork:suggestions", addFiles ? { projectId: jobId } : null).data?.suggestions ?? NONE;
}
