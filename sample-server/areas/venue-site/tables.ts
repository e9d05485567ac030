/*
 * Declares tables for vehicles, inductions and the vehicle of a job, each with its sample rows.
 * The ids tie them together: `job-1043` leads by its `vehicleId` to the truck.
 */
import type { Day } from "../../../src/records/time";
import { type Row, table } from "../../engine/table";

export interface Vehicle extends Row {
  name: string;
  /**
   * Sizes are in millimetres and the weight in kilograms; one that is left out is unknown.
   */
  height_mm?: number;
  length_mm?: number;
  gross_kg?: number;
}

export const vehicles = table<Vehicle>("vehicle", () => [
  { _id: "vehicle-van", name: "White van", height_mm: 2510, length_mm: 5310, gross_kg: 3000 },
  { _id: "vehicle-truck", name: "Tail-lift truck with the roof racks", height_mm: 4350, length_mm: 8900 },
  { _id: "vehicle-ute", name: "Ute", height_mm: 1860 },
]);

/** Somebody's induction at a venue. */
interface Induction extends Row {
  userId: string;
  venueId: string;
  /**
   * Left out where no end is known, as for `induction-grace`.
   */
  expiresOn?: Day;
}

export const inductions = table<Induction>("induction", ({ day }) => [
  { _id: "induction-dan", userId: "installer", venueId: "venue-wharfside", expiresOn: day(200) },
  { _id: "induction-mei", userId: "printer", venueId: "venue-wharfside", expiresOn: day(-12) },
  { _id: "induction-grace", userId: "owner", venueId: "venue-wharfside" },
]);

/** The vehicle that goes to a job, under the job's id. */
export const jobVehicles = table<Row & { vehicleId: string }>("job-vehicle", () => [
  { _id: "job-1043", vehicleId: "vehicle-truck" },
]);
