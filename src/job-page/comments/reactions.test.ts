import { reactionSaid, reactionTitle, shownReactions } from "./reactions";

const thumbs = { emoji: "👍", count: 2, names: ["Mei", "Dan"], mine: false };
const own = { emoji: "👀", count: 1, names: ["You"], mine: true };

test.each([
  ["none", {}, [thumbs, own]],
  ["on", { "👍": true }, [{ ...thumbs, count: 3, names: ["Mei", "Dan", "You"], mine: true }, own]],
  ["the last one off", { "👀": false }, [thumbs]],
  ["what the server has by now", { "👀": true, "👍": false }, [thumbs, own]],
  ["a new one", { "✅": true }, [thumbs, own, { emoji: "✅", count: 1, names: ["You"], mine: true }]],
  ["a new one, and off again", { "✅": false }, [thumbs, own]],
])("pending taps over the server's reactions: %s", (_what, pending, shown) => {
  expect(shownReactions([thumbs, own], pending)).toEqual(shown);
});

test("a reaction is named in words, and one from elsewhere by itself", () => {
  expect(reactionTitle("👍")).toBe("👍 Thumbs up");
  expect(reactionTitle("🪜")).toBe("🪜");
  expect(reactionSaid(thumbs)).toBe("Thumbs up, 2: Mei, Dan. Tap to add yours");
  expect(reactionSaid({ ...own, emoji: "🪜" })).toBe("🪜, 1: You. Tap to take yours off");
});
