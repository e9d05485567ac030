import { joined } from "@/words/joined";

/** One line of what has changed between two texts. */
export interface DiffLine {
  kind: "same" | "gone" | "new";
  text: string;
  /** Where it stands: in the old text when it is gone, else in the new one. */
  line: number;
}

/** Above so many pairs of lines, telling which belong together would take too long on a phone. */
const MOST_PAIRS = 4_000_000;

const linesOf = (text: string) => text.replaceAll("\r\n", "\n").split("\n");

/** What has changed, line by line. A line that was changed is shown as it was, then as it is. */
export function lineDiff(before: string, after: string): DiffLine[] {
  const [old, now] = [linesOf(before), linesOf(after)];
  const gone = (index: number): DiffLine => ({ kind: "gone", text: old[index] ?? "", line: index + 1 });
  const added = (index: number): DiffLine => ({ kind: "new", text: now[index] ?? "", line: index + 1 });
  const isTooLong = old.length * now.length > MOST_PAIRS;
  const common = isTooLong ? undefined : commonLines(old, now);
  const diff: DiffLine[] = [];
  let [i, j] = [0, 0];
  while (common && i < old.length && j < now.length) {
    if (old[i] === now[j]) {
      diff.push({ ...added(j), kind: "same" });
      i += 1;
      j += 1;
    } else if (common(i + 1, j) >= common(i, j + 1)) {
      diff.push(gone(i));
      i += 1;
    } else {
      diff.push(added(j));
      j += 1;
    }
  }
  for (; i < old.length; i += 1) diff.push(gone(i));
  for (; j < now.length; j += 1) diff.push(added(j));
  return diff;
}

/** How many lines the rest of both texts have in common, from each pair of lines on. */
function commonLines(old: string[], now: string[]): (i: number, j: number) => number {
  const width = now.length + 1;
  const counts = new Uint32Array((old.length + 1) * width);
  const at = (i: number, j: number) => counts[i * width + j] ?? 0;
  for (let i = old.length - 1; i >= 0; i -= 1)
    for (let j = now.length - 1; j >= 0; j -= 1)
      counts[i * width + j] = old[i] === now[j] ? at(i + 1, j + 1) + 1 : Math.max(at(i + 1, j), at(i, j + 1));
  return at;
}

/** "2 lines changed, 1 added". */
export function diffWords(diff: readonly DiffLine[]): string {
  const count = (wanted: DiffLine["kind"]) => diff.filter(({ kind }) => kind === wanted).length;
  const [gone, added] = [count("gone"), count("new")];
  const changed = Math.min(gone, added);
  const parts = [
    changed > 0 && (changed === 1 ? "1 line changed" : `${changed} lines changed`),
    added > changed && `${added - changed} added`,
    gone > changed && `${gone - changed} taken out`,
  ];
  return joined(parts, ", ") || "No change to the program";
}

/** Stands for lines that are left out between two changes. */
export const GAP = "gap";

/** The changes with the lines around them. */
export function diffHunks(diff: readonly DiffLine[], context = 2): (DiffLine | typeof GAP)[] {
  const hunks: (DiffLine | typeof GAP)[] = [];
  diff.forEach((line, index) => {
    const around = diff.slice(Math.max(0, index - context), index + context + 1);
    if (around.some(({ kind }) => kind !== "same")) hunks.push(line);
    else if (hunks.length && hunks.at(-1) !== GAP) hunks.push(GAP);
  });
  return hunks.at(-1) === GAP ? hunks.slice(0, -1) : hunks;
}
