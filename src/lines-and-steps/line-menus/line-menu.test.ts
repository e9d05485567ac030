import type { LineItem } from "@/records/lines";
import { lineMenuOptions } from "./line-menu";
import type { LineMenuContext } from "./menu-context";
import { pickedMenuOptions } from "./picked-menu";

const line = (_id: string, more: Partial<LineItem> = {}): LineItem => ({ _id, kind: "item", name: "Fascia", ...more });
const held = line("a", { attributes: { hold: { reason: "waiting_stock" } } });
const cancelled = line("a", { stage: "cancelled" });

const office: LineMenuContext = {
  jobId: "job",
  choose: async () => null,
  groups: [],
  allLines: [],
  prices: true,
  edits: true,
  holds: true,
  leadOn: (open) => open(),
  sortById: false,
};
const grouped = { ...office, groups: [{ key: "bar", name: "Bar" }] };
const printer = { ...office, edits: false, prices: false };

const keys = (options: { key: string }[]) => options.map(({ key }) => key).join(" ");

test.each<[string, LineItem, number, number, LineMenuContext, string]>([
  ["the only line", line("a"), 0, 1, office, "open below hold steps price duplicate cancel remove"],
  ["the first of four", line("a"), 0, 4, office, "open down bottom below hold steps price duplicate cancel remove"],
  [
    "the second of four",
    line("a"),
    1,
    4,
    grouped,
    "open up down bottom group below hold steps price duplicate cancel remove",
  ],
  ["the last of four", line("a"), 3, 4, office, "open up top below hold steps price duplicate cancel remove"],
  [
    "lines in the order of their IDs",
    line("a"),
    1,
    4,
    { ...office, sortById: true },
    "open below hold steps price duplicate cancel remove",
  ],
  ["a cancelled line", cancelled, 0, 1, office, "open below steps duplicate back remove"],
  ["somebody on the floor", line("a"), 1, 4, printer, "open hold"],
  ["somebody who doesn't see how far lines are", line("a"), 1, 4, { ...printer, holds: false }, "open"],
])("the menu of %s", (_what, mine, index, count, context, menu) => {
  const section = Array.from({ length: count }, (_, n) => (n === index ? mine : line(`other ${n}`)));
  expect(keys(lineMenuOptions(mine, section, context))).toBe(menu);
});

test("a held line says so in its menu", () => {
  const labels = (mine: LineItem) => lineMenuOptions(mine, [mine], office).map(({ label }) => label);
  expect(labels(held)).toContain("Held up: change or take off…");
  expect(labels(line("a", { attributes: { hold: { reason: "a whim" } } }))).toContain("Hold it up…");
});

test("several lines are brought back when one of them is cancelled", () => {
  expect(keys(pickedMenuOptions([line("a"), line("b")], grouped))).toBe("group add same duplicate price cancel remove");
  expect(keys(pickedMenuOptions([line("b"), cancelled], { ...office, prices: false }))).toBe(
    "add same duplicate back cancel remove",
  );
});
