import { isDeepStrictEqual } from "node:util";
import { isCancelled, lineNumber, pieces } from "../../../src/records/lines";
import { sum } from "../../../src/words/sum";
import type { Visit } from "../../engine/store";
import { linesOf, type StoredLine } from "../lines/job-lines";
import { type Amounts, type Cents, share, sumOf, taxed, toCents } from "./cents";

/** One line of a quote or invoice, as it stood when the paper was made. */
export interface PaperLine {
  /** The job's line that it bills. */
  lineId?: string;
  description: string;
  quantity?: number;
  /** Ex GST; missing while the line has no price. */
  total?: Cents;
}

/** What every paper with prices keeps. */
export interface PricedLines {
  lines: PaperLine[];
  gst: Cents;
}

export const subtotalOf = (lines: PaperLine[]): Cents => sum(lines.map(({ total = 0 }) => total));

export const amountsOf = ({ lines, gst }: PricedLines): Amounts => ({ subtotal: subtotalOf(lines), gst });

/** Lines with the tax on all of them together. */
export const priced = (lines: PaperLine[], gstRate: number): PricedLines => ({
  lines,
  gst: taxed(subtotalOf(lines), gstRate).gst,
});

/**
 * What a job comes to beyond what papers say already. It is taxed as of today, and they keep the tax that they were made
 * with. All of them together still come to the job's total, however each was rounded.
 */
export function beyond(papers: PricedLines[], lines: PaperLine[], gstRate: number): Amounts {
  const said = sumOf(papers.map(amountsOf));
  const untaxed = sumOf(papers.filter(({ gst }) => !gst).map(amountsOf));
  const subtotal = subtotalOf(lines);
  return {
    subtotal: subtotal - said.subtotal,
    gst: gstRate && share(subtotal - untaxed.subtotal, gstRate) - said.gst,
  };
}

const onPaper = (line: StoredLine): PaperLine => {
  const total = lineNumber(line.attributes?.line_total);
  return {
    lineId: line._id,
    description: line.name,
    quantity: pieces(line),
    total: total === undefined ? undefined : toCents(total),
  };
};

/** Lines as a quote or invoice bills them: without the cancelled ones. */
export const paperLines = (lines: StoredLine[]): PaperLine[] => lines.filter((line) => !isCancelled(line)).map(onPaper);

/** What a job bills as it is now. */
export const jobLines = (jobId: string, reader: Pick<Visit, "list">): PaperLine[] => paperLines(linesOf(jobId, reader));

export const isUnpriced = ({ total }: PaperLine): boolean => total === undefined;

/** What has changed on a job's lines between two papers. */
export interface LineChanges {
  added: PaperLine[];
  removed: PaperLine[];
  changed: { was: PaperLine; now: PaperLine }[];
}

/** What bills no line of the job, such as a deposit that is taken off, goes by its words. */
const keyOf = ({ lineId, description }: PaperLine): string => lineId ?? description;

export function changesBetween(before: PaperLine[], now: PaperLine[]): LineChanges {
  const old = new Map(before.map((line) => [keyOf(line), line]));
  const current = new Set(now.map(keyOf));
  return {
    added: now.filter((line) => !old.has(keyOf(line))),
    removed: before.filter((line) => !current.has(keyOf(line))),
    changed: now.flatMap((line) => {
      const was = old.get(keyOf(line));
      return was && !isDeepStrictEqual(was, line) ? [{ was, now: line }] : [];
    }),
  };
}

export const isSame = ({ added, removed, changed }: LineChanges): boolean =>
  !added.length && !removed.length && !changed.length;
