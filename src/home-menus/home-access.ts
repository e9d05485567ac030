import { canScan } from "@/platform/room-scanner";
import type { RoleAccess } from "@/records/role-pages";

/** What decides who has an app on Home or an entry in the menu: the role, and whether this phone can scan rooms. */
export interface HomeAccess extends RoleAccess {
  scan: boolean;
}

export const accessOf = (role: RoleAccess): HomeAccess => ({ ...role, scan: canScan() });
