/** A stretch of a text that somebody types. */
interface TypedPiece {
  text: string;
  /** It is a picked name with its "@". */
  isMarked: boolean;
}

interface Stretch {
  start: number;
  end: number;
}

/** Where the picked names stand in a text. Where one begins another, the longer one counts. */
function nameSpans(text: string, names: readonly string[]): Stretch[] {
  const longestFirst = [...names].sort((a, b) => b.length - a.length);
  const spans: Stretch[] = [];
  for (let index = text.indexOf("@"); index >= 0 && names.length; index = text.indexOf("@", index + 1)) {
    const name = longestFirst.find((one) => text.startsWith(one, index + 1));
    if (name === undefined) continue;
    spans.push({ start: index, end: index + 1 + name.length });
    index += name.length;
  }
  return spans;
}

/** What a text box draws: the text in order, its picked names apart. */
export function pillInput(text: string, names: readonly string[]): TypedPiece[] {
  const pieces: TypedPiece[] = [];
  let end = 0;
  for (const span of nameSpans(text, names)) {
    pieces.push({ text: text.slice(end, span.start), isMarked: false });
    pieces.push({ text: text.slice(span.start, span.end), isMarked: true });
    end = span.end;
  }
  return [...pieces, { text: text.slice(end), isMarked: false }].filter((piece) => piece.text);
}

/** A deletion that cuts into a picked name takes all of it away; the caret then stands where the name began. */
export function keepNamesWhole(
  previous: string,
  next: string,
  names: readonly string[],
): { text: string; caret?: number } {
  const start = commonLength(previous, next, (text, index) => text[index]);
  const rest = next.length - start;
  const tail = Math.min(
    rest,
    commonLength(previous, next, (text, index) => text[text.length - 1 - index]),
  );
  // Anything but the removal of one stretch is left as it is.
  if (next.length >= previous.length || tail < rest) return { text: next };

  const end = previous.length - tail;
  const cut = nameSpans(previous, names).filter(
    (name) => name.start < end && name.end > start && (name.start < start || name.end > end),
  );
  if (!cut.length) return { text: next };
  const from = Math.min(start, ...cut.map((name) => name.start));
  const to = Math.max(end, ...cut.map((name) => name.end));
  return { text: previous.slice(0, from) + previous.slice(to), caret: from };
}

type LetterAt = (text: string, index: number) => string | undefined;

function commonLength(previous: string, next: string, letterAt: LetterAt): number {
  let length = 0;
  while (length < next.length && letterAt(previous, length) === letterAt(next, length)) length += 1;
  return length;
}
