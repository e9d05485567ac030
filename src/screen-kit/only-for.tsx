import type { ReactElement } from "react";
import { useMyRole } from "@/app-frame/roles";
import { type RoleAccess, roleAccess } from "@/records/role-pages";
import { Loaded } from "./loaded";

interface OnlyForProps {
  may: (role: RoleAccess) => boolean;
  /** What everybody else reads; as a rule an `Empty` that says whom to ask. */
  others: ReactElement;
  children: ReactElement;
}

/** A screen that only some roles see: `<OnlyFor may={({ manager }) => manager} others={…}><PlanPage /></OnlyFor>` */
export function OnlyFor({ may, others, children }: OnlyForProps) {
  return <Loaded read={useMyRole()}>{(role) => (may(roleAccess(role)) ? children : others)}</Loaded>;
}
