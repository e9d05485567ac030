import type { AttributeType } from "@/records/entities";
import { detailRows, detailText } from "./detail-rows";

const now = new Date(2025, 2, 6, 12).getTime();

it.each<[string, unknown, AttributeType | undefined, string | undefined]>([
  ["booked_on", now, undefined, "Thu 6 Mar"],
  ["booked", now, undefined, String(now)],
  ["install_date", 1200, undefined, "1200"],
  ["install_date", "2025-13-01", "date", "2025-13-01"],
  ["bond", 1234.5, "money", "$1,234.50"],
  ["bond", "1234.5", "money", "1234.5"],
  ["lift", true, undefined, "Yes"],
  ["lift", false, undefined, "No"],
  ["panels", 0, undefined, "0"],
  ["colours", ["red", 2], undefined, "red, 2"],
  ["colours", [], undefined, undefined],
  ["colours", ["red", {}], undefined, undefined],
  ["crane", [{ day: "2025-03-07" }], undefined, "Fri 7 Mar"],
  ["crane", [{ day: "2025-13-01" }], "dates", undefined],
  ["place", { lat: 1 }, undefined, undefined],
  ["place", "  ", undefined, undefined],
  ["place", null, undefined, undefined],
])("%s holding %j of type %s reads %p", (key, value, type, words) => {
  expect(detailText(key, value, type, now)).toBe(words);
});

it("lists what isn't shown elsewhere, the attributes that the business has named first", () => {
  const attributes = {
    room: "Foyer",
    site_company_id: "company-1",
    fm_batch: 7,
    hold: "yes",
    client_notes: "Blue",
    customer_po: "BW-1",
    bond: "1200",
    access: "Ramp",
    floor: 3,
  };
  const defs = [
    { key: "floor", label: "Level" },
    { key: "bond", label: "Bond", type: "money" as const },
  ];
  expect(detailRows(attributes, ["customer_po"], defs).map(({ label, words, text }) => [label, words, text])).toEqual([
    ["Level", "3", undefined],
    ["Bond", "1200", undefined],
    ["Room", "Foyer", "Foyer"],
    ["Access", "Ramp", "Ramp"],
  ]);
});
