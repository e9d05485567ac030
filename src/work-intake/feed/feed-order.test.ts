/*
 * Checks the pure functions that order the feed: lasting places, kept cards put back under their
 * old neighbour, and day headings. Cards are alerts made from one-letter keys, so a whole list can
 * be written and compared as a string.
 */
import type { FeedCard } from "@/records/feed-cards";
import { entriesOf, inPlace, type Places, placesWith, withKept } from "./feed-order";

const card = (key: string, at = 0): FeedCard => ({ key, kind: "alert", at, alert: { id: key, title: key } });
const cards = (keys: string) => [...keys].map((key) => card(key));

test("new cards go on top, and those that were there keep their places", () => {
  let places: Places = new Map();
  const reading = (keys: string) => {
    places = placesWith(places, cards(keys));
    return inPlace(cards(keys), places)
      .map(({ key }) => key)
      .join("");
  };
  // From an empty map the three get -3, -2 and -1, in the server's order.
  expect(reading("abc")).toBe("abc");
  // The lowest place is now -3 and two cards are new, so x gets -5 and y gets -4, above a, b and
  // c.
  expect(reading("cxbay")).toBe("xyabc");
  expect(reading("yc")).toBe("yc");
  // One that comes back takes the place that it had.
  expect(reading("ybc")).toBe("ybc");
});

test("a card of a new kind, or without what it is about, is left out", () => {
  const odd = [
    { key: "new", kind: "weather", at: 0 },
    { key: "bare", kind: "job", at: 0 },
  ] as unknown as FeedCard[];
  // The first has a kind that feedKind doesn't find; the second is a job without its "job"
  // property.
  expect(inPlace([...odd, card("a")], new Map()).map(({ key }) => key)).toEqual(["a"]);
});

test("a card that was asked about stays under the one that it stood under", () => {
  const kept = [
    { card: card("x"), after: "b" },
    { card: card("y"), after: "x" },
    { card: card("z"), after: "gone" },
    { card: card("a") },
  ];
  const listed = withKept(cards("abc"), kept).map((one) => one.card.key + (one.sorted ? "*" : ""));
  // The star marks cards that the server no longer lists. z goes on top because its neighbour
  // isn't found, y can stand under x because x was put back first, and a isn't doubled.
  expect(listed).toEqual(["z*", "a", "b", "x*", "y*", "c"]);
});

test("a day heads each stretch of its cards", () => {
  const now = new Date("2026-03-05T10:00").getTime();
  const hour = 3_600_000;
  const listed = [now, now - hour, now - 24 * hour, now].map((at, key) => ({
    card: card(String(key), at),
    sorted: false,
  }));
  // The last card is of today again, below yesterday's, and so gets a second "Today": a heading
  // depends only on the card directly above.
  expect(entriesOf(listed, now).map(({ day, after }) => [day, after])).toEqual([
    ["Today", undefined],
    [undefined, "0"],
    ["Yesterday", "1"],
    ["Today", "2"],
  ]);
});
