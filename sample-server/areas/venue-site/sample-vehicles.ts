/*
 * Supplies the sample fleet and the vehicle picked for a job, as functions that build new rows at
 * each call.
 */
import type { JobVehicle, StoredVehicle } from "./rows";

/**
 * Against `loading-dock-b`, which takes 4200 mm by 8800 mm, the truck is over in both height and
 * length, while the van clears it. The ute has no length, so only its height can count against it.
 */
export const sampleVehicles = (): StoredVehicle[] => [
  {
    _id: "vehicle-van",
    name: "White van",
    rego: "DKF 42B",
    vehicle_type: "van",
    height_mm: 2510,
    length_mm: 5310,
    width_mm: 1950,
    gross_kg: 3000,
    load_length_mm: 2930,
    load_width_mm: 1545,
    load_height_mm: 1600,
    tail_lift: false,
    drivers: ["installer", "hamish"],
    notes: "Roof racks on. The ladder stays on it.",
  },
  {
    _id: "vehicle-truck",
    name: "Tail-lift truck with the roof racks",
    rego: "CR 71 NS",
    vehicle_type: "truck",
    height_mm: 4350,
    length_mm: 8900,
    tail_lift: true,
    drivers: ["tevita"],
  },
  { _id: "vehicle-ute", name: "Ute", vehicle_type: "ute", height_mm: 1860 },
  {
    _id: "vehicle-trailer",
    name: "Flat trailer",
    rego: "TB 90 UK",
    vehicle_type: "trailer",
    length_mm: 6200,
    load_length_mm: 4800,
    drivers: ["installer", "tevita", "hamish", "lachlan"],
  },
  // Nobody has filled it in yet.
  { _id: "vehicle-hire", name: "The one we hire for high work", notes: "Ring two days ahead" },
];

/**
 * `vehicleId` must be the `_id` of a vehicle above.
 */
export const sampleJobVehicles = (): JobVehicle[] => [{ _id: "job-1043", vehicleId: "vehicle-truck" }];
