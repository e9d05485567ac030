import { arrived, useRpc } from "@/app-frame/reading/use-rpc";
import { SOMEONE, type StaffRef } from "@/records/staff";

interface Team {
  /** Empty until it has been read. */
  team: StaffRef[];
  /** The signed-in user's id; missing until then. */
  me?: string;
  /** The staff, also while they are still being read. Fails when they can't be. */
  everyone: () => Promise<StaffRef[]>;
}

const named = (people: StaffRef[]) => people.map((person) => ({ ...person, name: person.name || SOMEONE }));

/** The business's staff, and which of them holds this phone. */
export function useTeam(): Team {
  const read = useRpc("calendar:people", {}, { staleTime: 60_000 });
  const team = named(read.data ?? []);
  return { team, me: team.find(({ me }) => me)?.userId, everyone: async () => named(await arrived(read)) };
}
