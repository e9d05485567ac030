import { reactionSaid, reactionTitle, withMine } from "./reactions";

const thumbs = { emoji: "👍", count: 2, names: ["Mei", "Dan"], mine: false };
const own = { emoji: "👀", count: 1, names: ["You"], mine: true };

test.each([
  ["one more for it", "👍", true, [{ ...thumbs, count: 3, names: ["Mei", "Dan", "You"], mine: true }, own]],
  ["the last one off", "👀", false, [thumbs]],
  ["on already", "👀", true, [thumbs, own]],
  ["off already", "👍", false, [thumbs, own]],
  ["a new one", "✅", true, [thumbs, own, { emoji: "✅", count: 1, names: ["You"], mine: true }]],
])("a tap on the reactions: %s", (_what, emoji, on, shown) => {
  expect(withMine([thumbs, own], emoji, on)).toEqual(shown);
});

test("a reaction is named in words, and one from elsewhere by itself", () => {
  expect(reactionTitle("👍")).toBe("👍 Thumbs up");
  expect(reactionTitle("🪜")).toBe("🪜");
  expect(reactionSaid(thumbs)).toBe("Thumbs up, 2: Mei, Dan. Tap to add yours");
  expect(reactionSaid({ ...own, emoji: "🪜" })).toBe("🪜, 1: You. Tap to take yours off");
});
