/*
 * Pins the exact wording of lengths, opening hours, docks, lifts and vehicles, and the rules for
 * part ids and for when a venue has a site. The texts build on each other: dockText and liftText
 * join what metres and hoursText return, and vehicleText uses metres too. A changed format in one
 * helper therefore breaks expectations in several tests.
 */
import { type DayKey, hoursText } from "./opening-hours";
import { dockText, liftText, metres } from "./site-words";
import { vehicleText, vehicleTypeLabel, vehicleTypeOf } from "./vehicles";
import { hasSite, newPartId } from "./venue-site";

test.each([
  [2800, "2.8 m"],
  [3000, "3 m"],
  [2755, "2.76 m"],
])("%i mm are %s", (mm, words) => {
  expect(metres(mm)).toBe(words);
});

// Days come out in week order, however they are given. Three in a row become a range and two stay
// listed. A run doesn't wrap past Sunday, so Sat, Sun and Mon read "Mon, Sat, Sun".
test.each<[DayKey[], string]>([
  [["mon", "tue", "wed", "thu", "fri"], "Mon–Fri 7:00–17:00"],
  [["sun", "sat"], "Sat, Sun 7:00–17:00"],
  [["fri", "sat", "sun"], "Fri–Sun 7:00–17:00"],
  [["fri", "mon", "tue"], "Mon, Tue, Fri 7:00–17:00"],
  [["sat", "sun", "mon"], "Mon, Sat, Sun 7:00–17:00"],
])("hours on %s read %s", (days, words) => {
  expect(hoursText([{ days, from: "7:00", to: "17:00" }])).toBe(words);
});

test("several hours are joined, with their remarks", () => {
  const hours = [
    { days: ["mon" as const], from: "06:00", to: "14:00" },
    { days: ["sat" as const], from: "08:00", to: "12:00", note: "ring first" },
  ];
  expect(hoursText(hours)).toBe("Mon 06:00–14:00; Sat 08:00–12:00 (ring first)");
  expect(hoursText([])).toBeUndefined();
});

test("docks and lifts are told by what is known of them", () => {
  const hours = [{ days: ["mon", "tue", "wed", "thu", "fri"] as DayKey[], from: "06:00", to: "14:00" }];
  expect(
    dockText({ max_height_mm: 2800, max_length_mm: 8000, max_gross_kg: 5000, hours, forklift: "on_request" }),
  ).toBe("2.8 m high max, vehicles up to 8 m long, 5,000 kg max, Mon–Fri 06:00–14:00, forklift if you ask");
  // dockText has no words for a width, and a false flag adds none, so nothing is left to join.
  expect(dockText({ max_width_mm: 2500, tail_lift_needed: false, hours: [] })).toBe("");
  expect(liftText({ door_width_mm: 1200, door_height_mm: 2100, capacity_kg: 2000, locked: hours })).toBe(
    "door 1.2 m wide × 2.1 m high, 2,000 kg, not used Mon–Fri 06:00–14:00",
  );
  expect(liftText({ door_height_mm: 2100, car_depth_mm: 1800, car_height_mm: 2300, verify: true })).toBe(
    "door 2.1 m high, inside 1.8 m × 2.3 m, check these sizes",
  );
});

test("a vehicle is told by its height first, known or not", () => {
  expect(vehicleText({ height_mm: 2510, length_mm: 5310, gross_kg: 3000, tail_lift: true })).toBe(
    "2.51 m high · 5.31 m long · 3,000 kg · tail lift",
  );
  expect(vehicleText({ gross_kg: 900, tail_lift: false })).toBe("No height yet · 900 kg · no tail lift");
});

test("a vehicle of no known type goes as a van", () => {
  expect(["truck", "tank", undefined].map(vehicleTypeLabel)).toEqual(["Truck", "Van", "Van"]);
  // The label falls back to "Van", but the type stays undefined, so callers can still tell an
  // unknown type from a van.
  expect(["truck", "tank", undefined].map(vehicleTypeOf)).toEqual(["truck", undefined, undefined]);
});

// A taken id gets the next free number, a name without letters or digits becomes "part", and a
// long one is cut to 30 characters.
test.each([
  ["Dock A", ["dock-a", "dock-a-2"], "dock-a-3"],
  ["  (Loading) dock!", [], "loading-dock"],
  ["🚚", [], "part"],
  ["a".repeat(40), [], "a".repeat(30)],
])("%s gets an id of its own", (name, taken, id) => {
  expect(newPartId(name, taken)).toBe(id);
});

test("a place that was only looked at has no site yet", () => {
  const checked = { at: "2026-03-02" } as const;
  // An empty list of docks already counts as a site; the checked stamp alone doesn't.
  expect([undefined, {}, { checked }, { checked, docks: [] }].map((site) => hasSite(site))).toEqual([
    false,
    false,
    false,
    true,
  ]);
});
