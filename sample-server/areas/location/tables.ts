/*
 * Sets up the three location tables with their sample rows. The check that sharings and points
 * have in common gives undefined to a viewer who is neither the person concerned nor an owner or
 * admin.
 */
import type { Viewer } from "../../engine/staff";
import { table } from "../../engine/table";
import type { AppUse, KeptPoint, Sharing } from "./rows";
import { lastUses, sampleSharings, whereTheyWere } from "./sample";

/** Where people are is for themselves, the owners and the admins. */
const forThemAndLeads = <R extends { staffId: string }>(record: R, { _id, role }: Viewer) =>
  record.staffId === _id || role.owner || role.admin ? record : undefined;

export const sharings = table<Sharing>("sharing", sampleSharings, forThemAndLeads);
export const points = table<KeptPoint>("point", whereTheyWere, forThemAndLeads);
export const appUses = table<AppUse>("app-use", lastUses);
