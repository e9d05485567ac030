/*
 * Keeps where photos were taken. The zone's name isn't stored, because the answer reads it from
 * the zone and so follows a new name.
 */
import type { TakenPlace } from "../../../src/records/taken-places";
import { type Row, table } from "../../engine/table";

/** Under the photo's id. */
interface StoredPlace extends Row, Omit<TakenPlace, "zoneName"> {}

export const takenPlaces = table<StoredPlace>("taken-place", () => [
  { _id: "photo-stage", zoneId: "zone-hall-a", x: 21, y: 14, yaw: 180, fov: 68, exact: true },
  { _id: "photo-glass", zoneId: "zone-hall-b", x: 8.4, y: 1.5, yaw: -60, fov: 50, exact: false },
]);
