/*
 * Holds the fixed tables of states for jobs, lines, e-mail threads and purchases, and turns stored
 * values into their rows, labels and codes. The key types are derived from the tables, so a new
 * row widens its type and the compiler points to the records that must follow. Stored states
 * arrive as plain strings and may be unknown, so they go through the lookups made by finder. A
 * line passes through linePhase to phaseOf, which proofWords reuses; a job's code comes from
 * jobCode, which gets its letters from statusCodeFor.
 */
import type { JobCard, JobCodeParts } from "./jobs";

export interface StatusWords {
  key: string;
  label: string;
  color: string;
}

/** Where a job is up to. After a terminal stage it doesn't move on. */
export const JOB_STAGES = [
  { key: "enquiry", label: "Enquiry", terminal: false, color: "#0284C7" },
  { key: "quoting", label: "Quoting", terminal: false, color: "#4F46E5" },
  { key: "quote_sent", label: "Quote sent", terminal: false, color: "#D97706" },
  { key: "in_progress", label: "In progress", terminal: false, color: "#7C3AED" },
  { key: "to_invoice", label: "To invoice", terminal: false, color: "#EA580C" },
  { key: "invoiced", label: "Job complete", terminal: false, color: "#2563EB" },
  { key: "paid", label: "Paid", terminal: true, color: "#059669" },
  { key: "lost", label: "Lost", terminal: true, color: "#64748B" },
] as const satisfies (StatusWords & { terminal: boolean })[];
export type JobStage = (typeof JOB_STAGES)[number];

/** Until the work is done, a date that has passed is a date missed. */
const OVERDUE_STAGES: readonly string[] = [
  "enquiry",
  "quoting",
  "quote_sent",
  "in_progress",
] satisfies JobStage["key"][];

/** Whether a job is late once one of its dates has passed. A card brings the server's own say on that. */
export const canBeOverdue = ({
  status,
  stage = "enquiry",
  canBeOverdue: said,
}: Pick<JobCard, "status" | "stage" | "canBeOverdue">): boolean =>
  status !== "archived" && (said ?? OVERDUE_STAGES.includes(stage));

/**
 * Letters for jobs that aren't archived; statusCodeFor settles archived and held ones before it
 * looks here. A stage added to JOB_STAGES without letters fails to compile.
 */
const STAGE_LETTERS: Record<JobStage["key"], string> = {
  enquiry: "EN",
  quoting: "QP",
  quote_sent: "QS",
  in_progress: "JP",
  to_invoice: "JC",
  invoiced: "JI",
  paid: "JA",
  lost: "QL",
};

const PHASE_GROUPS = ["artwork", "print_file", "production", "out", "done", "none"] as const;
type PhaseGroup = (typeof PHASE_GROUPS)[number];

/** Where a line is in its making. */
export const PHASES = [
  { key: "artwork", label: "Waiting on artwork", group: "artwork", color: "#EA580C" },
  { key: "print_file", label: "Making the print file", group: "print_file", color: "#CA8A04" },
  { key: "to_check", label: "Print file to check", group: "print_file", color: "#CA8A04" },
  { key: "with_customer", label: "Waiting for approval", group: "print_file", color: "#D97706" },
  { key: "changes", label: "Changes asked for", group: "print_file", color: "#E11D48" },
  { key: "approved", label: "Approved for print", group: "production", color: "#4F46E5" },
  { key: "printing", label: "Printing", group: "production", color: "#7C3AED" },
  { key: "finishing", label: "Finishing", group: "production", color: "#EA580C" },
  { key: "ready", label: "Ready to go", group: "out", color: "#0D9488" },
  { key: "to_install", label: "Install to do", group: "out", color: "#0D9488" },
  { key: "to_deliver", label: "Delivery to do", group: "out", color: "#0D9488" },
  { key: "installed", label: "Installed", group: "done", color: "#059669" },
  { key: "delivered", label: "Delivered", group: "done", color: "#059669" },
  { key: "done", label: "Done", group: "done", color: "#059669" },
  { key: "nothing", label: "Nothing to make", group: "none", color: "#6B7280" },
  { key: "cancelled", label: "Cancelled", group: "none", color: "#64748B" },
] as const satisfies (StatusWords & { group: PhaseGroup })[];
export type Phase = (typeof PHASES)[number];
export type PhaseKey = Phase["key"];

/** Older lines carry a stage word in place of a phase. */
const LEGACY_LINE_STAGES: ReadonlyMap<string, PhaseKey> = new Map([
  ["cancelled", "cancelled"],
  ["none", "nothing"],
  ["active", "nothing"],
  ["needs_print_file", "print_file"],
  ["awaiting_approval", "with_customer"],
  ["needs_changes", "changes"],
  ["approved", "approved"],
  ["ready_to_print", "approved"],
  ["printing", "printing"],
  ["printed", "finishing"],
  ["finishing", "finishing"],
  ["packed", "ready"],
  ["installed", "installed"],
  ["shipped", "delivered"],
  ["picked_up", "done"],
]);

/** Whose move an e-mail conversation is. */
export const THREAD_STATES = [
  { key: "needs_triage", label: "New", color: "#D97706" },
  { key: "waiting_on_us", label: "Your move", color: "#E11D48" },
  { key: "waiting_on_them", label: "Waiting", color: "#64748B" },
  { key: "scheduled", label: "Scheduled", color: "#2563EB" },
  { key: "done", label: "Done", color: "#059669" },
] as const satisfies StatusWords[];
export type ThreadState = (typeof THREAD_STATES)[number];

export const PURCHASE_STATUSES = [
  { key: "draft", label: "Draft", color: "#64748B" },
  { key: "ordered", label: "Ordered", color: "#2563EB" },
  { key: "received", label: "Received", color: "#059669" },
  { key: "cancelled", label: "Cancelled", color: "#94A3B8" },
] as const satisfies StatusWords[];
type PurchaseStatus = (typeof PURCHASE_STATUSES)[number];

/**
 * Makes a lookup by key for one table. It compares the keys of the rows instead of indexing an
 * object, so a word such as "toString" finds nothing, and neither does undefined. Callers choose
 * their own fallback.
 */
const finder =
  <Row extends StatusWords>(table: readonly Row[]) =>
  (key: string | undefined): Row | undefined =>
    table.find((row) => row.key === key);

export const jobStage = finder<JobStage>(JOB_STAGES);
export const threadState = finder<ThreadState>(THREAD_STATES);
export const purchaseStatus = finder<PurchaseStatus>(PURCHASE_STATUSES);
const phase = finder<Phase>(PHASES);

interface LineState {
  phase?: string;
  stage?: string;
}

/**
 * Tries the phase first, then the older stage word, then falls back to "artwork". An unknown phase
 * counts as missing: with phase "on_the_moon" and stage "printed" the result is "finishing".
 */
export const linePhase = (line: LineState): PhaseKey =>
  phase(line.phase)?.key ?? LEGACY_LINE_STAGES.get(line.stage ?? "") ?? "artwork";

/**
 * linePhase returns only keys of PHASES, so the lookup finds a row; the fallback is there because
 * find may return undefined as far as the types know.
 */
export const phaseOf = (line: LineState): Phase => phase(linePhase(line)) ?? PHASES[0];

/**
 * Typed as plain strings so that includes accepts any state, while satisfies still checks the
 * spelling of each key.
 */
const PROOF_STATES: readonly string[] = ["to_check", "with_customer", "changes", "approved"] satisfies PhaseKey[];

/** How far the proof of a print file is. */
export const proofWords = (state?: string): string =>
  phaseOf({ phase: state && PROOF_STATES.includes(state) ? state : "print_file" }).label;

/** The letters of a job's code. */
function statusCodeFor(
  stage: string | undefined,
  { status, onHold }: Pick<JobCodeParts, "status" | "onHold"> = {},
): string {
  // Comes before the hold, so an archived job that is also on hold gets "JD" and not "JH".
  if (status === "archived") {
    // Covers both "quoting" and "quote_sent"; another stage key that starts with "quot" would fall
    // in here too.
    if (stage?.startsWith("quot")) return "QD";
    return stage === "invoiced" || stage === "paid" ? "JA" : "JD";
  }
  // A hold counts only during the work: a held job at "to_invoice" keeps "JC".
  if (onHold && stage === "in_progress") return "JH";
  // A stage that isn't in the table is lettered as an enquiry, "EN".
  return STAGE_LETTERS[jobStage(stage)?.key ?? "enquiry"];
}

/** A job's short code: JP123, or 123 where the business does without the letters; a quote's own number reads Q12. */
export function jobCode(job: JobCodeParts, letters = true): string {
  // Without a job number only the quote's number can show, whatever the stage or the letters
  // setting. A quote number of 0 counts as none and gives an empty text, whereas a job number of 0
  // is still a number.
  if (job.number == null) return job.quoteNumber ? `Q${job.quoteNumber}` : "";
  // The stage is tested here because statusCodeFor would letter a missing one as "EN"; number 57
  // without a stage stays "57".
  return letters && job.stage ? `${statusCodeFor(job.stage, job)}${job.number}` : String(job.number);
}
