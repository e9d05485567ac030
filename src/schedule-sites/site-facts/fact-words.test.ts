import type { VenueSite } from "@/records/venue-site";
import {
  aboutDock,
  aboutLift,
  bookingWords,
  inductionWords,
  parkingWords,
  reachedBy,
  ruleWords,
  surfaceWords,
  zoneSize,
} from "./fact-words";

const venue: VenueSite = { docks: [{ id: "b", name: "Dock B" }], lifts: [{ id: "goods", name: "Goods lift" }] };

test.each([
  [reachedBy({ dock: "b", lift: "goods" }, venue), "Dock B, Goods lift"],
  [reachedBy({ dock: "gone" }, venue), "Not said yet"],
  [reachedBy({}, { docks: [{ name: "Written without an id" }] }), "Not said yet"],
  [zoneSize({ seated: 420, area_m2: 600, level: "2" }), "420 seated, 600 m², level 2"],
  [zoneSize({}), "Not known yet"],
  [aboutDock({ address: "Phillip Lane" }), "Phillip Lane · No limits known yet"],
  [aboutLift({ capacity_kg: 2000, note: "Pads first" }), "2,000 kg · Pads first"],
  [bookingWords(), "Not said yet"],
  // With nothing else to say it stands there as something to add.
  [bookingWords({ needed: true }), ""],
  [bookingWords({ needed: false, lead_hours: 48, url: "a.example" }), "No booking needed. 48 h ahead. a.example"],
  [inductionWords({ note: "Bring your licence" }), "Needed, Bring your licence"],
  [inductionWords({ needed: false, system: "Online" }), "Not needed"],
  [
    inductionWords({ system: "Online", each_person: true, lead_days: 2 }),
    "Online, everyone needs their own, takes 2 days to get",
  ],
  [parkingWords({ on_site: "limited", where: "Harris Street" }), "Some on site. Harris Street"],
  [ruleWords({ ppe: ["Hi-vis", "Gloves"], escorted: false, charges: ["$38 a day"] }), "Wear hi-vis, gloves\n$38 a day"],
  [ruleWords({ ppe: [], hours: [] }), "No rules written down yet"],
  [surfaceWords({ width_mm: 920, height_mm: 2140, quantity: 8 }), "920 × 2140 mm, × 8"],
  [surfaceWords({ width_mm: 920 }), "Measured before"],
])("“%s”", (words, expected) => {
  expect(words).toBe(expected);
});
