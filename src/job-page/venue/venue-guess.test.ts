import { searchTextFrom, venueNameFrom } from "./venue-guess";

test.each([
  ["Hall 3, 12 Pier Street\nPyrmont", "Hall 3", "Hall 3, 12 Pier Street"],
  [" The Ellery \r\n88 Macquarie Street", "The Ellery", "The Ellery"],
  ["B2, 12 Pier Street", undefined, "B2, 12 Pier Street"],
  ["\n12 Pier Street", undefined, ""],
  [undefined, undefined, ""],
  ["x".repeat(200), "x".repeat(80), "x".repeat(120)],
])("%j is at %j", (address, name, text) => {
  expect(venueNameFrom(address)).toBe(name);
  expect(searchTextFrom(address)).toBe(text);
});
