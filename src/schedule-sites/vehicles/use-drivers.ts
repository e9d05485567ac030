import { arrived, useRpc } from "@/app-frame/reading/use-rpc";
import { type OrgMember, SOMEONE } from "@/records/staff";
import type { Vehicle } from "@/records/vehicles";
import { useChooser } from "@/screen-kit/choosing/chooser";

const nameOf = ({ user }: Partial<OrgMember>): string | undefined => user?.name || user?.email;

/** The names of a vehicle's drivers, and the way to put one on or take one off. */
export function useDrivers(vehicle?: Vehicle) {
  const choose = useChooser();
  const read = useRpc("orgs:members");
  return {
    namesOf: (drivers: string[]): string =>
      drivers
        .map((userId) => {
          const member = read.data?.find((one) => one.userId === userId);
          const known = vehicle?.drivers?.find((one) => one.userId === userId);
          return (member && nameOf(member)) || known?.name || SOMEONE;
        })
        .join(", "),

    /** Gives whom the user has tapped, if anybody. */
    pickDriver(drivers: string[]): Promise<string | null> {
      const optionOf = (member: OrgMember) => {
        const drives = drivers.includes(member.userId);
        return {
          key: member.userId,
          label: nameOf(member) ?? SOMEONE,
          current: drives,
          subtitle: drives ? "Drives it · tap to take off" : undefined,
        };
      };
      return choose({
        title: "Who drives it?",
        options: [],
        reading: { words: "Loading the team…", options: async () => (await arrived(read)).map(optionOf) },
        empty: "Nobody in the team yet.",
      });
    },
  };
}
