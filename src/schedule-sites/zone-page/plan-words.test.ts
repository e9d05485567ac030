import type { FloorPlan, Placement } from "@/records/floor-plans";
import { placeWords, roomWords, spotWords } from "./plan-words";

const corners: [number, number][] = [
  [0, 0.25],
  [7.5, 0.25],
  [7.5, 4.5],
];

test.each<[FloorPlan, string | undefined]>([
  [{ plan: { outline: corners, height: 3 }, saved: false }, "7.5 m × 4.25 m, 3 m to the ceiling (not measured yet)"],
  [{ plan: { outline: corners }, saved: true }, "7.5 m × 4.25 m"],
  [{ plan: { outline: [] }, saved: true }, undefined],
])("the room of %j is %s", (floor, words) => expect(roomWords(floor)).toBe(words));

test.each<[Partial<Placement>, string]>([
  [{ x: 2, y: 3.456, z: 0, rotZ: 90 }, "2 m across, 3.46 m in · turned 90°"],
  [{ x: 0, y: 0, z: 0.6, rotZ: 12.34 }, "0 m across, 0 m in, 0.6 m up · turned 12.3°"],
  [{}, ""],
])("%j stands %s", (place, words) => expect(placeWords({ id: "1", label: "", ...place })).toBe(words));

test("a spot says what usually goes there", () => {
  const spot = { kind: "floor", width_mm: 900, height_mm: 0, usual: "A lectern" };
  expect(spotWords(spot, "Stage banner")).toBe(
    "Stands on the floor · 900 × 900 mm of floor · Stage banner · A lectern",
  );
  expect(spotWords({ width_mm: 1800, height_mm: 900 })).toBe("Flat print · 1800 × 900 mm");
});
