import { useRole } from "@/app-frame/roles";
import { useRpc } from "@/app-frame/use-rpc";
import type { ArtworkSuggestion } from "@/records/incoming-artwork";

const NONE: ArtworkSuggestion[] = [];

/** What came in for a job and is on no line yet; nothing for those who may not add files. */
export function useIncoming(jobId: string): ArtworkSuggestion[] {
  const { addFiles } = useRole();
  return useRpc("artwork:suggestions", addFiles ? { projectId: jobId } : null).data?.suggestions ?? NONE;
}
