/*
 * Makes the artwork and print files that the sample lines start with. Files written by hand come
 * first, for the states that need their own words, pages or doubts. The rest follow from the steps
 * of the print-file process: a line of a job in progress gets a print file once its step has a
 * state or is done. A line that has a print file by hand gets no second one.
 */
import type { Business } from "../../engine/business";
import { SAMPLE_JOBS } from "../entities/sample/jobs";
import { lineSeeds } from "../entities/sample/lines";
import { sampleProcess } from "../processes/sample";
import type { StoredStep } from "../routes/rows";
import { sampleSteps } from "../routes/sample";
import type { KeptFile } from "./rows";

/** Proofs in every state, and files that somebody has to look at. */
const oddFiles = ({ at }: Business): KeptFile[] => {
  // Spread first into the two below, so a row can still name another `mimeType`, as the menu in
  // chalk does with `image/jpeg`.
  const pdf = { mimeType: "application/pdf", hasBytes: true };
  // A row for another job has to set `entityId` after the spread, as the banners of job-1049 do.
  // `as const` keeps the role a literal instead of any string.
  const artwork = { ...pdf, entityId: "job-1042", role: "source_artwork", createdAt: at(-24, "11:00") } as const;
  // Made 21 days back, so the approvals and changes below, from 9 to 2 days back, come after it.
  const proof = { ...pdf, entityId: "job-1042", role: "print_file", createdAt: at(-21, "14:10") } as const;
  // Ids point from row to row here: `madeFrom` of the neon proof names the sketch above it, and a
  // `doubt` names the line that the file may belong to instead.
  return [
    { ...proof, _id: "proof-fascia", itemId: "line-1042-1", name: "Fascia sign, print file.pdf", version: 2 },
    {
      ...proof,
      _id: "proof-lightbox",
      itemId: "line-1042-2",
      name: "Lightbox, face and template for the letters.pdf",
      pages: 2,
      slots: [{ page: 1, part: "line-1042-2-2" }],
      approvedAt: at(-9, "09:20"),
    },
    { ...proof, _id: "proof-window", itemId: "line-1042-3", name: "Window vinyl.pdf", approvedAt: at(-8, "16:45") },
    {
      ...proof,
      _id: "proof-aframe",
      itemId: "line-1042-5",
      name: "A-frame, both sides.pdf",
      pages: 2,
      changesRequestedAt: at(-2, "10:05"),
      approvalNote: "The phone number is the old one. It ends in 20 now, on both sides.",
      answers: { 1: { changes: true, at: at(-2, "10:05") }, 2: { changes: true, at: at(-2, "10:05") } },
    },
    { ...artwork, _id: "artwork-wall", itemId: "line-1042-8", name: "Wave pattern for the long wall.ai", pages: 1 },
    {
      ...artwork,
      _id: "artwork-letters",
      itemId: "line-1042-8",
      name: "Letters, brushed brass.pdf",
      doubt: { words: "The file speaks of letters, and this line is a wall graphic.", suggestedId: "line-1042-9" },
    },
    {
      ...artwork,
      _id: "artwork-menu",
      itemId: "line-1042-8",
      name: "Menu in chalk.jpg",
      mimeType: "image/jpeg",
      doubt: { words: "The menu board has the same picture.", suggestedId: "line-1042-11" },
    },
    {
      ...artwork,
      _id: "artwork-menu-board",
      itemId: "line-1042-11",
      name: "Menu in chalk.jpg",
      mimeType: "image/jpeg",
    },
    { ...proof, _id: "proof-menu", itemId: "line-1042-11", name: "Menu board.pdf" },
    {
      ...artwork,
      _id: "artwork-neon",
      itemId: "line-1042-10",
      name: "Coffee first, sketch.png",
      mimeType: "image/png",
    },
    {
      ...proof,
      _id: "proof-neon",
      itemId: "line-1042-10",
      name: "Coffee first, traced from the sketch.pdf",
      madeFrom: "artwork-neon",
      isUnsure: true,
    },
    {
      ...proof,
      _id: "proof-gala",
      entityId: "job-1054",
      itemId: "line-1054-1",
      name: "Gala dinner, table numbers and both walls.pdf",
      pages: 6,
      slots: [{ page: 2 }, { page: 5 }],
      approvedAt: at(-3, "12:30"),
    },
    {
      ...artwork,
      _id: "artwork-banners",
      entityId: "job-1049",
      itemId: "line-1049-1",
      name: "Banners, all designs.pdf",
      pages: 12,
    },
  ];
};

/** The proof that a line has come to, as its steps say. */
function proofOf({ doneAt, state }: StoredStep, { at }: Business): Partial<KeptFile> | undefined {
  // Comes before the state, so a step that is done counts as approved whatever its state still
  // says.
  if (doneAt) return { approvedAt: doneAt };
  if (state === "changes")
    return { changesRequestedAt: at(-2, "16:30"), approvalNote: "Could the logo be a little larger, please?" };
  // A step without a state has no proof yet. Any other state gives an object, even if `isUnsure`
  // in it is undefined, and that is enough for the line to get its file.
  return state && { isUnsure: state === "to_check" || undefined };
}

/** The artwork and print files of lines. Whatever is in production and has come to its proof has one. */
export function sampleProofs(business: Business): KeptFile[] {
  const odd = oddFiles(business);
  const { _id: processId } = sampleProcess("print-file");
  // Steps by their line, of this one process. The size is set to "usual" whatever the business
  // has, and if a line had two such steps, the later one would stay.
  const proofSteps = new Map(
    sampleSteps({ ...business, size: "usual" }).flatMap((step) =>
      step.processId === processId ? [[step.itemId, step]] : [],
    ),
  );
  const lines = SAMPLE_JOBS.filter(({ stage }) => stage === "in_progress").flatMap((job) =>
    lineSeeds(job).map(({ _id, name }) => ({ entityId: job.id, itemId: _id, name: `Print file, ${name}.pdf` })),
  );
  // An empty list drops the line, since `flatMap` flattens it away.
  const usual = lines.flatMap((line): KeptFile | [] => {
    const step = proofSteps.get(line.itemId);
    const proof = step && proofOf(step, business);
    // Only a print file holds the line back: line-1042-11 has one by hand and is passed over,
    // while line-1042-8 has just artwork there and may still get one.
    if (!proof || odd.some(({ itemId, role }) => itemId === line.itemId && role === "print_file")) return [];
    // So line-1042-3 would give proof-1042-3, which can't meet the ids above, as those end in
    // words.
    const _id = line.itemId.replace("line", "proof");
    const createdAt = business.at(-14, "14:10");
    return { _id, ...line, ...proof, role: "print_file", mimeType: "application/pdf", hasBytes: true, createdAt };
  });
  return [...odd, ...usual];
}
