import type { FieldSuggestion } from "@/records/job-suggestions";
import { saidWords, shownValue } from "./field-words";
import { productGroups } from "./line-names";
import { changesWords } from "./update-lines";

const suggest = (members: Partial<FieldSuggestion>): FieldSuggestion => ({
  id: "s",
  field: "x",
  value: "",
  ...members,
});
const sixty = "a".repeat(60);

test.each([
  [{ field: "delivery_date", value: "2026-01-14" }, "Wed 14 Jan"],
  [{ type: "date", value: "2026-01-14" }, "Wed 14 Jan"],
  // Half past nine in Sydney, when it is still the day before in UTC.
  [{ type: "datetime", value: "2026-01-13T22:30:00Z" }, "Wed 14 Jan"],
  [{ field: "delivery_date", value: "after Easter" }, "after Easter"],
  [{ field: "parking", value: "2026-01-14" }, "2026-01-14"],
  [{ value: sixty }, sixty],
  [{ value: `${sixty}a` }, `${"a".repeat(58)}…`],
])("%j shows as %p", (members, words) => expect(shownValue(suggest(members))).toBe(words));

test.each([
  [{ from: "Amira", quote: "Friday suits us", excerpt: "Hi, Friday suits us" }, "Amira: “Friday suits us”"],
  [{ excerpt: "Hi, Friday suits us" }, "An email: “Hi, Friday suits us”"],
  [{ from: "Amira", quote: "", excerpt: "Hi, Friday suits us" }, "Amira: Friday"],
])("the source of %j is %p", (members, words) =>
  expect(saidWords(suggest({ value: "Friday", ...members }))).toBe(words),
);

test("products list their lines in short, and those of the fifth are counted", () => {
  const names = ["Fascia", "Lightbox", "Banner", "Menu", "Wall"];
  const groups = names.map((product, index) => ({ product, names: names.slice(0, index + 1) }));
  const { shown, left } = productGroups([{ product: "Nothing known" }, ...groups]);
  expect(shown.map((group) => [group.count, group.names])).toEqual([
    ["0 lines", ""],
    ["1 line", "Fascia"],
    ["2 lines", "Fascia and Lightbox"],
    ["3 lines", "Fascia, Lightbox and Banner"],
  ]);
  expect(left).toBe("9 lines");
  expect(productGroups(groups.slice(4)).shown[0]?.names).toBe("Fascia, Lightbox and 3 more");
});

test("what a product changes on a line is listed under its name", () => {
  const changes = [{ what: "Size", now: "500 mm", product: "600 mm" }];
  expect(changesWords("Fascia", { changes, kept: ["Material", "Sides"] })).toBe(
    "Fascia\n  Size: 500 mm → 600 mm\n  Stays as set on the line: material, sides",
  );
  expect(changesWords("Fascia", { changes: [], kept: [] })).toBe("Fascia\n  Nothing on it changes");
});
