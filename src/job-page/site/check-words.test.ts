import type { InductedPerson, VehicleForSite } from "@/records/job-site-check";
import { checkRows, checkTitle, inductedWords, vehicleOptions, vehicleWords } from "./check-words";

const venue = { _id: "v", name: "Wharfside" };
const van: VehicleForSite = { _id: "van", name: "Van", fits: true, why: [] };
const truck: VehicleForSite = { _id: "truck", name: "Truck", fits: false, why: ["Too high", "Too long"] };

test("the section is named by the place, the zone first", () => {
  expect(checkTitle({ venue })).toBe("Before the day · Wharfside");
  expect(checkTitle({ venue, zone: { _id: "z", name: "Hall A" } })).toBe("Before the day · Hall A, Wharfside");
});

test("findings keep their order, and an unknown level is a plain note", () => {
  const rows = checkRows(["warn", "stop", "hint"].map((level) => ({ what: level, todo: "Do it", level })));
  expect(rows.map(({ title, colour }) => [title, colour])).toEqual([
    ["warn", "warning"],
    ["stop", "danger"],
    ["hint", "muted"],
  ]);
  expect(checkRows([]).map(({ title }) => title)).toEqual(["Nothing stands in the way"]);
});

test.each<[string, string | null, VehicleForSite[], boolean, [string, string]]>([
  ["one that fits", "van", [van, truck], true, ["Vehicle: Van", "Clears the dock"]],
  ["one that doesn't", "truck", [van, truck], false, ["Vehicle: Truck", "Too high; Too long"]],
  [
    "none yet, for those who pick",
    null,
    [van],
    true,
    ["Pick the vehicle", "So the dock's height, length and weight limit can be checked"],
  ],
  [
    "none yet, for the crew",
    null,
    [van, truck],
    false,
    ["No vehicle picked yet", "Van: clears the dock\nTruck: Too high; Too long"],
  ],
  ["no vehicles", null, [], false, ["No vehicle picked yet", "No vehicles yet. They're added under More → Vehicles."]],
])("the vehicle: %s", (_what, vehicleId, vehicles, runJobs, [title, subtitle]) => {
  expect(vehicleWords({ vehicles, vehicleId: vehicleId ?? undefined }, runJobs)).toEqual({ title, subtitle });
});

test("a picked vehicle can be taken off again", () => {
  const offered = (vehicleId?: string) => vehicleOptions({ vehicles: [van], vehicleId }).map(({ label }) => label);
  expect([offered(), offered("van")]).toEqual([["Van"], ["Van", "Not picked yet"]]);
});

test("who is inducted, and until when", () => {
  const people: InductedPerson[] = [
    { name: "Dan", current: true, expiresOn: "2025-03-05" },
    { name: "Mei", current: false, expiresOn: "2024-12-01" },
    { name: "Grace", current: true },
  ];
  expect(inductedWords(people)).toBe("Dan (to 5 Mar 2025), Mei (ran out 1 Dec 2024), Grace");
  expect(inductedWords([])).toBe("Nobody yet. Add yours under More → My certificates.");
});
