/*
 * Checks the line diff by sending pairs of texts through `lineDiff` and comparing the outcome as
 * short strings or as the sentence from `diffWords`.
 */
import { diffHunks, diffWords, GAP, lineDiff } from "./line-diff";

const text = (...lines: string[]) => lines.join("\n");
const short = (diff: ReturnType<typeof diffHunks>) =>
  diff.map((line) =>
    line === GAP ? "…" : `${{ same: " ", gone: "-", new: "+" }[line.kind]}${line.text}@${line.line}`,
  );

test("changes are told line by line", () => {
  // In the swap both ways match one line; on such a tie the old line goes first, hence "-a@1" at
  // the top.
  const cases: [string, string, string[], string][] = [
    [text("a", "b", "c"), text("a", "B", "c"), [" a@1", "-b@2", "+B@2", " c@3"], "1 line changed"],
    [text("a", "b"), text("b", "a"), ["-a@1", " b@1", "+a@2"], "1 line changed"],
    [text("a", "b"), "a\r\nb", [" a@1", " b@2"], "No change to the program"],
    [
      text("a", "b", "c"),
      text("c", "d", "e", "f"),
      ["-a@1", "-b@2", " c@1", "+d@2", "+e@3", "+f@4"],
      "2 lines changed, 1 added",
    ],
  ];
  for (const [before, after, lines, words] of cases) {
    const diff = lineDiff(before, after);
    expect(short(diff)).toEqual(lines);
    expect(diffWords(diff)).toBe(words);
  }
});

test("programs that are too long to match show as changed throughout", () => {
  const numbered = (count: number) => text(...Array.from({ length: count }, (_, line) => `line ${line}`));
  // 3000 × 2000 is 6,000,000 pairs, above the limit of 4,000,000, so even the 2000 equal lines
  // aren't matched.
  expect(diffWords(lineDiff(numbered(3000), numbered(2000)))).toBe("2000 lines changed, 1000 taken out");
});

test("only the lines around a change are shown", () => {
  const lines = Array.from({ length: 12 }, (_, index) => String(index + 1));
  const changed = lines.map((line) => (line === "2" || line === "11" ? `${line}!` : line));
  // Two lines around each change keep 1 to 4 and 9 to 12; 5 to 8 become one gap.
  expect(short(diffHunks(lineDiff(text(...lines), text(...changed))))).toEqual([
    " 1@1",
    ...["-2@2", "+2!@2", " 3@3", " 4@4", "…", " 9@9", " 10@10", "-11@11", "+11!@11", " 12@12"],
  ]);
  expect(diffHunks(lineDiff("a", "a"))).toEqual([]);
});
