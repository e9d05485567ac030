import { useRpc } from "@/app-frame/reading/use-rpc";
import { type PhoneRecent, recentsOf } from "./recents";

/**
 * What the phone has been used for, or the part of it that is wanted, for `Loaded`. Either read may fail while the
 * other has something to show; that there is nothing is only said once both have come.
 */
export function useRecents(isWanted: (recent: PhoneRecent) => boolean = () => true) {
  const calls = useRpc("companion:recent", { limit: 40 });
  const rings = useRpc("calls:history", { limit: 40 });
  const reads = [calls, rings];
  const recents = recentsOf(calls.data ?? [], rings.data ?? []).filter(isWanted);
  const hasEnded = reads.every(({ data, errorUpdateCount }) => data !== undefined || errorUpdateCount > 0);
  const isWhole = reads.every(({ data }) => data !== undefined);
  return {
    data: isWhole || (hasEnded && recents.length > 0) ? recents : undefined,
    error: calls.error ?? rings.error,
    errorUpdateCount: calls.errorUpdateCount + rings.errorUpdateCount,
    refetch: () => Promise.all(reads.map(({ refetch }) => refetch())),
  };
}
