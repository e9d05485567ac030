import { amountToSend } from "@/records/amount";
import type { DatesPlan } from "@/records/job-dates";
import type { BlankField, JobProposal, LineChoice, ProposalLine } from "@/records/job-proposals";
import { fullDay } from "@/screen-kit/days/day-words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** What the user has said so far. What isn't in it stands as the template has it. */
export interface Said {
  /** By the blanks' names. */
  answers: Record<string, string>;
  /** By the lines' keys. */
  lines: Record<string, TypedChoice>;
  /** The day of the main date, as it was typed. */
  day?: string;
}

export interface TypedChoice {
  include?: boolean;
  quantity?: string;
}

/** What a proposal asks. */
export const questionsOf = ({ blankFields, blanks }: Pick<JobProposal, "blankFields" | "blanks">): BlankField[] =>
  blankFields ?? (blanks ?? []).map((name) => ({ key: name.toLowerCase(), name, label: name }));

/** The lines that the user has a say in. */
export const openLines = ({ lines }: JobProposal): ProposalLine[] =>
  lines.filter(({ optional, quantityMode }) => optional || quantityMode === "chosen");

export const keyOf = ({ key, name }: ProposalLine): string => key ?? name;

export const isIncluded = ({ optional, ticked }: ProposalLine, choice?: TypedChoice): boolean =>
  !optional || (choice?.include ?? ticked ?? false);

/** "Optional extra · How many (at least 2, at most 10)". */
export function lineWords({ optional, quantityMode, quantity, minQuantity, maxQuantity }: ProposalLine): string {
  const bounds = [
    minQuantity && `at least ${inDigits(minQuantity)}`,
    maxQuantity && `at most ${inDigits(maxQuantity)}`,
  ].filter(Boolean);
  const chosen = bounds.length ? `How many (${bounds.join(", ")})` : "How many";
  return joined([optional && "Optional extra", quantityMode === "chosen" ? chosen : `× ${inDigits(quantity ?? 1)}`]);
}

/** Names the date that all others move with, and when it was the last time. */
export function dayHint(plan?: DatesPlan): string {
  if (!plan?.anchor) return "Its install day. Leave it empty if you don't know yet.";
  const { anchor, fromJob } = plan;
  const was = fullDay(anchor.day);
  return `${fromJob ?? "Last time"}: ${anchor.label ?? "the main date"} was ${was}. Every date moves with this one.`;
}

/** A day as it is asked for, whether or not the calendar has it. */
const isWritten = (day: string) => /^\d{4}-\d{2}-\d{2}$/.test(day);

/** What is sent for what was said; it fails with words for the user where that can't be sent. */
export function toAsk({ answers, lines, day = "" }: Said) {
  const when = day.trim();
  if (when && !isWritten(when)) throw new Error("Write the day as YYYY-MM-DD, like 2026-11-03.");
  const choices = Object.entries(lines).map(([key, { quantity, ...choice }]): [string, LineChoice] => [
    key,
    { ...choice, ...(quantity !== undefined && { quantity: amountToSend(quantity) ?? null }) },
  ]);
  return { answers, choices: Object.fromEntries(choices), ...(when && { when }) };
}

/** What still keeps a job from being started, in words for the user. */
export function whatIsMissing({
  missing,
  choiceProblems,
}: Pick<JobProposal, "missing" | "choiceProblems">): string | undefined {
  if (missing?.length) {
    const last = missing.at(-1);
    const others = missing.slice(0, -1).join(", ");
    return `Fill in ${others ? `${others} and ${last}` : last} first`;
  }
  return choiceProblems?.length ? choiceProblems.join(". ") : undefined;
}
