/*
 * Gives the sample details of how to get into venues and zones, as one record keyed by the id of
 * the place. `sites.ts` turns each entry into a table row, with the key as the row's `_id`. A zone
 * doesn't describe docks and lifts again: its `dock` and `lift` are ids from the lists of its
 * venue, so renaming one there means renaming it in the zones as well. Where a zone names none,
 * the site check takes the first in the venue's list, so the order counts: for `zone-foyer` at
 * Wharfside that is `loading-dock-b`.
 */
import type { DayKey } from "../../../src/records/opening-hours";
import type { VenueSite } from "../../../src/records/venue-site";
import type { Business } from "../../engine/business";

/**
 * Used for three spans at Wharfside: the hours of the dock, the time when the goods lift is
 * locked, and the hours of work. They all hold this same array, and so does the result of each
 * later call, so it must not be changed in place. The spans are read together: at noon on a
 * Tuesday the dock is open, from 05:00 to 22:00, but the lift is locked, from 11:30 to 13:00.
 * Saturday and Sunday have a dock span of their own.
 */
const WEEKDAYS: DayKey[] = ["mon", "tue", "wed", "thu", "fri"];

/** One venue is known whole, others in part, and of the rest nothing has been written down. */
export const sampleSites = ({ day }: Business): Record<string, VenueSite> => ({
  "venue-wharfside": {
    type: "convention centre with overnight move-ins",
    docks: [
      {
        id: "loading-dock-b",
        name: "Loading dock B",
        address: "9 Pier Street, Pyrmont",
        entry: "Left lane of Pier Street, then ring the dock office at the boom gate",
        max_height_mm: 4200,
        max_length_mm: 8800,
        max_width_mm: 2600,
        max_gross_kg: 16000,
        hours: [
          { days: WEEKDAYS, from: "05:00", to: "22:00" },
          { days: ["sat", "sun"], from: "06:00", to: "14:00", note: "during events only" },
        ],
        max_stay_min: 45,
        tail_lift_needed: true,
        forklift: "on_request",
        trolleys: "bring_own",
        note: "Back in. The turning circle is tight.",
      },
      { id: "kerbside-zone", name: "Kerbside zone in Harris Street", max_stay_min: 15, verify: true },
    ],
    lifts: [
      {
        id: "goods-lift",
        name: "The goods lift",
        door_width_mm: 2200,
        door_height_mm: 2350,
        car_width_mm: 2400,
        car_depth_mm: 5600,
        car_height_mm: 2400,
        capacity_kg: 4000,
        operated_by: "the dock office",
        locked: [{ days: WEEKDAYS, from: "11:30", to: "13:00" }],
        note: "Pads on the walls before any glass goes in",
      },
    ],
    booking: {
      needed: true,
      lead_hours: 48,
      system: "The dock office",
      how: "Ring the dock office on (02) 5550 1502",
      url: "wharfside.example/docks",
      note: "Say how long the vehicle is",
    },
    induction: {
      needed: true,
      system: "Online, with a photo of your licence",
      url: "https://wharfside.example/induction",
      valid_months: 12,
      lead_days: 2,
      each_person: true,
    },
    parking: { on_site: "limited", where: "Corner of Harris Street and Pyrmont Bridge Road", note: "$38 a day" },
    rules: {
      ppe: ["Hi-vis", "Steel caps", "Gloves in the dock"],
      sign_in: "Licence for a pass at the dock office",
      escorted: false,
      min_age: 16,
      no_fixings: true,
      heritage: false,
      hours: [{ days: WEEKDAYS, from: "06:00", to: "18:00" }],
      bump_out_by: "02:00",
      charges: ["$440 an hour past 2 am"],
      other: ["No trolleys on the carpet", "Never through the main foyer while doors are open"],
      note: "Ask for the plan of the hall",
    },
    surfaces: [
      { name: "Foyer front doors", width_mm: 920, height_mm: 2140, quantity: 8, template: "Drive, Wharfside, doors" },
      { name: "Escalator side panels", quantity: 4, note: "Curved at the top: measure again" },
    ],
    checked: { at: day(-40), source: "Event manual of the centre" },
  },
  "zone-hall-a": { dock: "loading-dock-b", lift: "goods-lift", standing: 2400, area_m2: 3150, level: "Ground" },
  "zone-foyer": { lift: "goods-lift", level: "2", rules: { other: ["Vinyl on glass only"] } },
  "venue-ellery": {
    docks: [
      { id: "dock-phillip-lane", name: "The dock in Phillip Lane", max_height_mm: 2300, max_stay_min: 15 },
      { id: "porte-cochere", name: "Porte-cochère", note: "Before 7 am, with the concierge's word" },
    ],
    lifts: [{ id: "service-lift", name: "Service lift to the rooftop", car_height_mm: 2000, verify: true }],
    booking: { needed: false },
  },
  "zone-ballroom": { dock: "dock-phillip-lane", seated: 420 },
  "venue-marketplace": { parking: { on_site: "yes" }, checked: { at: day(-3), source: "Checked on the phone" } },
});
