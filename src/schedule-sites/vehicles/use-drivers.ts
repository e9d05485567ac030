import { readNow, useRpc } from "@/app-frame/use-rpc";
import type { OrgMember } from "@/records/staff";
import type { Vehicle } from "@/records/vehicles";
import { useChooser } from "@/screen-kit/chooser";

const nameOf = ({ user }: Partial<OrgMember>): string | undefined => user?.name || user?.email;

/** The names of a vehicle's drivers, and the way to put one on or take one off. */
export function useDrivers(vehicle?: Vehicle) {
  const choose = useChooser();
  const { data: members = [] } = useRpc("orgs:members");
  return {
    namesOf: (drivers: string[]): string =>
      drivers
        .map((userId) => {
          const member = members.find((one) => one.userId === userId);
          const known = vehicle?.drivers?.find((one) => one.userId === userId);
          return (member && nameOf(member)) || known?.name || "Someone";
        })
        .join(", "),

    /** Gives whom the user has tapped, if anybody. */
    async pick(drivers: string[]): Promise<string | null> {
      const options = (await readNow("orgs:members")).map((member) => {
        const drives = drivers.includes(member.userId);
        return {
          key: member.userId,
          label: nameOf(member) ?? "Someone",
          current: drives,
          subtitle: drives ? "Drives it · tap to take off" : undefined,
        };
      });
      return choose({ title: "Who drives it?", options, empty: "Nobody in the team yet." });
    },
  };
}
