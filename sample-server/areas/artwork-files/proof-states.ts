import type { Instant } from "../../../src/records/time";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { getLine, type StoredLine } from "../lines/job-lines";
import { allStepsOf } from "../routes/line-steps";
import { makeAgain } from "../routes/pieces-made";
import type { StoredStep } from "../routes/rows";
import { steps } from "../routes/tables";
import { filesForLine, isSentBack, stateOf } from "./files-for-line";
import { pagedLine, slotsOf } from "./line-files";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

type Answerer = Pick<Visit, "now" | "staff">;

/** The line that a part belongs to, or the line itself. */
export function wholeLine(records: Pick<Visit, "get">, itemId: string): StoredLine {
  const line = getLine(records, itemId);
  const parent = line.parentId ? records.get(entities, line.parentId) : undefined;
  return parent?.kind === "item" ? (parent as StoredLine) : line;
}

/** Artwork has come for a line: nobody waits for it any more. */
export const followArtwork = (records: Writer, visit: Answerer, itemId: string): void =>
  tick(records, visit, stepsOfType(records, itemId, "artwork"));

/** Brings a line to where its proofs are, after anything has happened to them. */
export function followProofs(records: Writer, visit: Answerer, itemId: string): void {
  const line = wholeLine(records, itemId);
  const proofs = filesForLine(line._id, "print_file", records);
  const proofSteps = stepsOfType(records, itemId, "print_file");
  if (!proofs.length) {
    // Nothing more is made from artwork that isn't there. What was made of it stays.
    const isWanted = allStepsOf(line._id, records).some(({ step, process }) => process.artwork && !step.doneAt);
    const open = isWanted && { doneAt: undefined, doneBy: undefined };
    for (const { _id } of proofSteps) records.patch(steps, _id, { state: undefined, ...open });
    return;
  }
  tick(records, visit, stepsOfType(records, itemId, "artwork", "design"));
  const state = stateOf(proofs);
  if (state === "approved") tick(records, visit, proofSteps);
  else for (const { _id } of proofSteps) records.patch(steps, _id, { state, doneAt: undefined, doneBy: undefined });
}

/** A line has got new steps: what they wait for may be there already. */
export function followFiles(records: Writer, visit: Answerer, itemId: string): void {
  const { _id: lineId } = wholeLine(records, itemId);
  if (filesForLine(lineId, "source_artwork", records).length) followArtwork(records, visit, itemId);
  if (filesForLine(lineId, "print_file", records).length) followProofs(records, visit, itemId);
}

/** Takes a file off. What was made of a proof that the customer has sent back is made again, of the next one. */
export function takeOff(records: Writer, visit: Visit, file: KeptFile): void {
  records.remove(storedFiles, file._id);
  if (file.itemId && file.role === "source_artwork") waitAgain(records, file.itemId, file.createdAt);
  if (!file.itemId || !isSentBack(file)) return;
  for (const { step, process } of allStepsOf(file.itemId, records))
    if (process.artwork && (step.doneAt || step.qtyDone)) makeAgain(records, visit, step._id);
}

/** Takes off what Zovri made from a file and nobody has approved. */
export function takeOffMadeFrom(records: Writer, visit: Answerer, { _id: madeFrom, itemId }: KeptFile): void {
  const proofs = records.list(storedFiles, { madeFrom }).filter(({ approvedAt }) => !approvedAt);
  for (const proof of proofs) records.remove(storedFiles, proof._id);
  if (proofs.length && itemId) followProofs(records, visit, itemId);
}

/** Without any other file, the line waits for its artwork as it did before this one came. */
function waitAgain(records: Writer, itemId: string, cameAt: Instant | undefined): void {
  const { _id: lineId } = wholeLine(records, itemId);
  if ((["source_artwork", "print_file"] as const).some((role) => filesForLine(lineId, role, records).length)) return;
  for (const { _id, doneAt } of stepsOfType(records, itemId, "artwork"))
    if (doneAt === cameAt) records.patch(steps, _id, { doneAt: undefined, doneBy: undefined });
}

const stepsOfType = (records: Writer, itemId: string, ...types: string[]): StoredStep[] =>
  allStepsOf(wholeLine(records, itemId)._id, records)
    .filter(({ process }) => types.includes(process.type ?? ""))
    .map(({ step }) => step);

function tick({ patch }: Writer, { now, staff }: Answerer, all: readonly StoredStep[]): void {
  for (const { _id, doneAt } of all)
    if (!doneAt) patch(steps, _id, { doneAt: now, doneBy: staff._id, state: undefined });
}

/** What becomes of a proof once the customer has approved it, or some of its pages. */
export function approved(file: KeptFile, pages: readonly number[] | undefined, records: Writer, { now }: Answerer) {
  if (file.approvedAt) return {};
  const none = { changesRequestedAt: undefined, approvalNote: undefined, answers: undefined, isUnsure: undefined };
  const whole: Partial<KeptFile> = { ...none, approvedAt: now };
  if (!pages) return whole;
  const answers: KeptFile["answers"] = { ...file.answers, ...answerFor(pages, { approved: true, at: now }) };
  if (usedPages(file, records).every((page) => answers[page]?.approved)) return whole;
  const isSentBack = Object.values(answers).some(({ changes }) => changes);
  return { answers, changesRequestedAt: isSentBack ? file.changesRequestedAt : undefined };
}

/** The same once they want changes. The other pages keep their answers. */
export function sentBack(
  file: KeptFile,
  pages: readonly number[] | undefined,
  note: string | undefined,
  records: Writer,
  { now }: Answerer,
) {
  const used = usedPages(file, records);
  const isSaid = (page: number) =>
    file.answers?.[page]?.changes && (pages ? file.answers[page]?.note : file.approvalNote) === note;
  if ((pages ?? used).every(isSaid)) return {};
  const before = file.approvedAt ? answerFor(used, { approved: true, at: file.approvedAt }) : file.answers;
  const of = { approvedAt: undefined, changesRequestedAt: now, isUnsure: undefined };
  return pages
    ? { ...of, approvalNote: undefined, answers: { ...before, ...answerFor(pages, { changes: true, note, at: now }) } }
    : { ...of, approvalNote: note, answers: answerFor(used, { changes: true, at: now }) };
}

const answerFor = <Answer>(pages: readonly number[], answer: Answer): Record<string, Answer> =>
  Object.fromEntries(pages.map((page) => [page, answer]));

/** The pages of a file that are printed; all of them while nobody knows. */
function usedPages(file: KeptFile, records: Writer): number[] {
  const slots = file.itemId ? slotsOf(file, pagedLine(getLine(records, file.itemId), records)) : [];
  const used = [...new Set(slots.map(({ page }) => page))];
  return used.length ? used : Array.from({ length: file.pages ?? 1 }, (_, index) => index + 1);
}
