/*
 * Checks how machine use is grouped into days and materials, and how amounts, days and jobs are
 * worded, all against one fixed local morning.
 */
import type { MachineUsage } from "@/records/machines";
import { amountWords, dayWords, usageDays, whereUsed } from "./machine-usage";

const at = (day: string, time: string) => new Date(`2026-03-${day}T${time}`).getTime();
const now = at("04", "09:00");
const use = (id: string, when: number, members: Partial<MachineUsage> = {}): MachineUsage => ({
  _id: id,
  at: when,
  name: "Vinyl",
  unit: "sqm",
  qty: 1.5,
  equipment: { name: "Wide" },
  ...members,
});

test("use is gathered by the local day and by material", () => {
  const days = usageDays(
    [
      use("a", at("04", "00:10"), { project: { name: "Cafe" } }),
      use("b", at("04", "08:00"), { project: { name: "Cafe" } }),
      use("c", at("04", "08:00"), { unit: "lm" }),
      use("d", at("03", "23:50")),
    ],
    now,
  );
  // "d" is only twenty minutes before "a", but midnight lies between them.
  expect(days.map(({ label, ids }) => [label, ids])).toEqual([
    ["Today", ["a", "b", "c"]],
    ["Yesterday", ["d"]],
  ]);
  // "a" and "b" add up to 3 and name their shared job once. "c" has the same name in another unit,
  // so it stays apart.
  expect(days[0]?.things.map(({ qty, ids, jobs }) => [qty, ids, jobs])).toEqual([
    [3, ["a", "b"], ["Cafe"]],
    [1.5, ["c"], []],
  ]);
  expect(dayWords(at("01", "12:00"), now)).toBe("Sunday 1 Mar");
});

// Litres begin at exactly 1000 ml, decimals end at 100, and a unit without a sign of its own stays
// as written.
test.each([
  [1000, "ml", "1.0 L"],
  [999, "ml", "999 ml"],
  [12.34, "sqm", "12.3 m²"],
  [150.6, "lm", "151 m"],
  [4, "sheet", "4 sheet"],
])("%s %s reads %s", (qty, unit, words) => expect(amountWords(qty, unit)).toBe(words));

test("of many jobs the first three are named", () => {
  const thing = { name: "Vinyl", unit: "sqm", qty: 1, ids: [], linked: true, machines: ["Wide", "Small"] };
  expect(whereUsed({ ...thing, jobs: ["A", "B", "C", "D", "E"] })).toBe("Wide, Small · A, B, C and 2 more");
  expect(whereUsed({ ...thing, jobs: [] })).toBe("Wide, Small · no job yet");
});
