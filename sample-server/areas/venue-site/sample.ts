/*
 * Builds a small set of sample vehicles, ways into venues, and inductions. The inductions point to
 * a venue by `venueId`, which is the `_id` of one of the place sites.
 */
import type { Business } from "../../engine/business";
import type { Induction, PlaceSite, Vehicle } from "./site-check";

/**
 * A size that is left out is unknown, not zero: the truck has no weight, and the ute has just a
 * height.
 */
export const sampleVehicles = (): Vehicle[] => [
  { _id: "vehicle-van", name: "White van", height_mm: 2510, length_mm: 5310, gross_kg: 3000 },
  { _id: "vehicle-truck", name: "Tail-lift truck with the roof racks", height_mm: 4350, length_mm: 8900 },
  { _id: "vehicle-ute", name: "Ute", height_mm: 1860 },
];

/** How to get into venues, under the venues' ids. */
export const samplePlaceSites = (): PlaceSite[] => [
  {
    _id: "venue-wharfside",
    dock: { name: "Loading dock B", max_height_mm: 4200, max_length_mm: 8800 },
    lift: { name: "The goods lift", car_height_mm: 2400 },
    booking: { lead_hours: 48, how: "Ring the dock office on (02) 5550 1502" },
    induction: { needed: true },
  },
  { _id: "venue-ellery", dock: { name: "The dock in Phillip Lane", max_height_mm: 2300 } },
];

/**
 * One induction runs on, one has lapsed, and one has no known end.
 */
export const sampleInductions = ({ day }: Business): Induction[] => [
  { _id: "induction-dan", userId: "installer", venueId: "venue-wharfside", expiresOn: day(200) },
  { _id: "induction-mei", userId: "printer", venueId: "venue-wharfside", expiresOn: day(-12) },
  { _id: "induction-grace", userId: "owner", venueId: "venue-wharfside" },
];
