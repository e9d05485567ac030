import type { Href } from "expo-router";
import { screenFor } from "@/app-frame/opening/web-links";
import type { ReplyMarkup } from "@/records/assistant-events";
import { recordScreen } from "./record-screen";

export type ReplySpan =
  | { type: "text"; text: string; bold?: true }
  /** Without an `href` the record has no screen. */
  | { type: "record"; label: string; href: Href | null };

export interface ReplyLine {
  kind: "gap" | "heading" | "bullet" | "number" | "text";
  /** What stands before a bullet's or a numbered line's words. */
  marker?: string;
  spans: ReplySpan[];
}

/** The lines of what the assistant has written, with its marks taken out. */
export function linesOf(text: ReplyMarkup): ReplyLine[] {
  const lines = text.replaceAll("\r", "").split("\n").flatMap(lineOf);
  const isShown = ({ kind }: ReplyLine, index: number) =>
    kind !== "gap" || (index > 0 && lines[index - 1]?.kind !== "gap");
  const shown = lines.filter(isShown);
  return shown.at(-1)?.kind === "gap" ? shown.slice(0, -1) : shown;
}

const RULE = /^\s*(-{3,}|\*{3,})$/;
const HEADING = /^#{1,6}\s+(.+)$/;
const BULLET = /^\s*[-*•]\s+(.+)$/;
const NUMBERED = /^\s*(\d+)[.)]\s+(.+)$/;

function lineOf(written: string): ReplyLine | [] {
  const line = written.trimEnd();
  if (!line) return { kind: "gap", spans: [] };
  if (RULE.test(line)) return [];
  const heading = HEADING.exec(line)?.[1];
  if (heading) return { kind: "heading", spans: spansOf(heading) };
  const bullet = BULLET.exec(line)?.[1];
  if (bullet) return { kind: "bullet", marker: "•", spans: spansOf(bullet) };
  const [, number, words] = NUMBERED.exec(line) ?? [];
  if (words) return { kind: "number", marker: `${number}.`, spans: spansOf(words) };
  return { kind: "text", spans: spansOf(line) };
}

/** What is marked within a line. At each place the first form that fits counts, whole. */
const MARKS = new RegExp(
  [
    String.raw`\[\[(?:(?<kind>[a-z]+):)?(?<id>[A-Za-z0-9_#-]+)\|(?<record>[^\]\n]+)\]\]`,
    String.raw`@date:(?<day>\d{4}-\d{2}-\d{2})(?:\[(?<dateWords>[^\]]+)\])?`,
    String.raw`\*\*(?<stars>[^*]+)\*\*`,
    "__(?<lines>[^_]+)__",
    "`(?<code>[^`]+)`",
    String.raw`\[(?<link>[^\]]+)\]\((?<target>[^)\s]+)\)`,
  ].join("|"),
  "g",
);

type Marked = Partial<Record<"kind" | "id" | "record" | "day" | "dateWords" | "stars" | "lines" | "code", string>> &
  Partial<Record<"link" | "target", string>>;

export function spansOf(text: string): ReplySpan[] {
  const spans: ReplySpan[] = [];
  let end = 0;
  // What `matchAll` gives has no `groups` on a phone.
  for (let mark = MARKS.exec(text); mark; mark = MARKS.exec(text)) {
    if (mark.index > end) spans.push(textSpan(text.slice(end, mark.index)));
    spans.push(spanOf(mark.groups ?? {}));
    end = MARKS.lastIndex;
  }
  if (end < text.length) spans.push(textSpan(text.slice(end)));
  return spans;
}

function spanOf({
  kind,
  id = "",
  record,
  day,
  dateWords,
  stars,
  lines,
  code,
  link = "",
  target = "",
}: Marked): ReplySpan {
  if (record && kind === "quote") return textSpan(`“${record}”`);
  if (record) return { type: "record", label: record, href: kind ? recordScreen(kind, id) : null };
  const strong = dateWords ?? (day && dateLabel(day)) ?? stars ?? lines;
  if (strong) return { ...textSpan(strong), bold: true };
  if (code) return textSpan(code);
  const href = target.startsWith("/") ? screenFor(target) : null;
  return href ? { type: "record", label: link, href } : textSpan(link);
}

/** An asterisk that opens an emphasis which isn't one of the marks is left out. */
const textSpan = (text: string) => ({ type: "text" as const, text: text.replace(/(^|\s)\*(?=\S)/g, "$1") });

function dateLabel(day: string): string {
  const [year = 0, month = 0, date = 0] = day.split("-").map(Number);
  const at = new Date(year, month - 1, date);
  return Number.isNaN(at.getTime())
    ? day
    : at.toLocaleDateString(undefined, { weekday: "short", day: "numeric", month: "short" });
}
