import type { StaffRef } from "@/records/staff";
import { useRpc } from "./use-rpc";

interface Team {
  /** Empty until it has been read. */
  team: StaffRef[];
  /** The signed-in user's id; missing until then. */
  me?: string;
}

/** The business's staff, and which of them holds this phone. */
export function useTeam(): Team {
  const { data } = useRpc("calendar:people", {}, { staleTime: 60_000 });
  return { team: data ?? [], me: data?.find(({ me }) => me)?.userId };
}
