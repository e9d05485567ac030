import type { LocationPoint } from "../../../src/records/location";
import type { Viewer } from "../../engine/staff";
import { type Row, table } from "../../engine/table";

/** Where people are is for themselves, the owners and the admins. */
const forThemAndLeads = <R extends { staffId: string }>(record: R, { _id, role }: Viewer) =>
  record.staffId === _id || role.owner || role.admin ? record : undefined;

/** How somebody shares their location; its id is the person's. */
export interface Sharing extends Row {
  staffId: string;
  /** The phone that shares; without one, nothing is shared. */
  deviceId?: string;
  device?: string;
  always: boolean;
}

export const sharings = table<Sharing>("sharing", () => [], forThemAndLeads);

export interface KeptPoint extends Row, LocationPoint {
  staffId: string;
}

export const points = table<KeptPoint>("point", () => [], forThemAndLeads);
