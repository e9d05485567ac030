import type { ProposalLine } from "@/records/job-proposals";

/** They stand in any order, so they tell nothing. */
const STOP_WORDS = new Set(
  (
    "a an the and or of for to in on at by is are be it its this that these those we us our you your they their can " +
    "could would will please need needs want get make made some about each per with from as x mm m cm qty pcs pc ea"
  ).split(" "),
);

/** By their values. */
const NUMBER_WORDS = (
  "zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen " +
  "eighteen nineteen twenty"
).split(" ");

/** After a number they make it a measure: "4 colours", "3 mm". */
const COUNT_UNITS = /^(?:colou?rs?|cols?|cmyk|sided|sides?|percent|gsm|mic|microns?|pt|mm|cm|m)\b/i;

/** "4", "x4", "4pcs". */
const COUNT = /^(x)?(\d+)(x|off|pcs?|ea|each|units?|sets?)?$/i;

const NUMBER = /^\d+(\.\d+)?$/;

/** Numbers written together come apart, and thousands lose their comma. */
const spacedOut = (text: string): string =>
  text
    .toLowerCase()
    .replace(/[×✕✖]/g, " x ")
    .replace(/(\d),(?=\d{3}(?!\d))/g, "$1")
    .replace(/(\d)\s*x\s*(?=\d)/g, "$1 x ")
    .replace(/(\d)(?=[a-z])|([a-z])(?=\d)/g, "$1$2 ")
    .replace(/\.(?!\d)/g, " ")
    .replace(/[^a-z0-9.]+/g, " ")
    .trim();

function singular(word: string): string {
  if (/^\d/.test(word) || word.length <= 3) return word;
  if (word.length > 4 && word.endsWith("ies")) return `${word.slice(0, -3)}y`;
  if (/(?:ch|sh|x|ss)es$/.test(word)) return word.slice(0, -2);
  return /[^s]s$/.test(word) ? word.slice(0, -1) : word;
}

/** The same length in millimetres, where a number may be one in metres or centimetres. */
function inMillimetres(number: string, unit?: string): string[] {
  const value = Number(number);
  const isMetres = unit === "m" || (value < 20 && number.includes(".") && unit !== "mm" && unit !== "cm");
  if (isMetres) return [String(Math.round(value * 1000))];
  return unit === "cm" ? [String(Math.round(value * 10))] : [];
}

/** What two texts can be compared by, however they are written. */
export function words(text: string): Set<string> {
  const found = spacedOut(text).split(" ");
  return new Set(
    found.flatMap((word, index) => {
      if (!word || STOP_WORDS.has(word)) return [];
      return [singular(word), ...(NUMBER.test(word) ? inMillimetres(word, found[index + 1]) : [])];
    }),
  );
}

/** Whether a word says how many pieces there are, given what comes after it. */
export function counts(word: string, next: string, count: string): boolean {
  const isMeasure = COUNT_UNITS.test(next);
  if (NUMBER_WORDS[Number(count)] === word.toLowerCase()) return !isMeasure;
  const [, times, digits, mark] = COUNT.exec(word) ?? [];
  return digits === count && !!(times || mark || !isMeasure);
}

interface MarkedPiece {
  text: string;
  hit: boolean;
}

/** Letters with accents count as letters. */
const AROUND_CORE = /^([^a-z0-9\u00C0-\u024F]*)(.*?)([^a-z0-9\u00C0-\u024F]*)$/is;

/** A text in pieces, of which those are hits that the line says as well. */
export function marked(text: string, line: Partial<ProposalLine>): MarkedPiece[] {
  const said = [line.name, line.code, line.material].flatMap((one) => (typeof one === "string" ? [...words(one)] : []));
  const sizes = [line.width_mm, line.height_mm].flatMap((size) => (size && size > 0 ? String(Math.round(size)) : []));
  const ofLine = new Set([...said, ...sizes]);
  const count = line.quantity && line.quantity > 1 ? String(line.quantity) : undefined;

  const runs = text.match(/\s+|\S+/g) ?? [];
  const pieces = runs.flatMap((run, index): MarkedPiece[] => {
    if (!run.trim()) return [{ text: run, hit: false }];
    const [, lead = "", core = "", trail = ""] = AROUND_CORE.exec(run) ?? [];
    const isCount = !!count && counts(core, runs[index + 2] ?? "", count);
    const hit = isCount || [...words(core)].some((word) => ofLine.has(word));
    return [
      { text: lead, hit: false },
      { text: core, hit },
      { text: trail, hit: false },
    ].filter((piece) => piece.text);
  });
  return joined(
    pieces.map((piece, index) =>
      piece.text.trim() ? piece : { ...piece, hit: !!(pieces[index - 1]?.hit && pieces[index + 1]?.hit) },
    ),
  );
}

/** Neighbours of one sort as one piece, so that a phrase is marked as a whole. */
function joined(pieces: MarkedPiece[]): MarkedPiece[] {
  const whole: MarkedPiece[] = [];
  for (const { text, hit } of pieces) {
    const last = whole.at(-1);
    if (last?.hit === hit) last.text += text;
    else whole.push({ text, hit });
  }
  return whole;
}
