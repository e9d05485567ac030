/*
 * Puts together what the floor gets to see: the pieces that wait, with the print runs that aren't
 * finished, and the production steps done within the last seven days. For the queue, floorPieces
 * supplies the pieces and entryOf turns each into an entry. The recent list starts from the stored
 * steps instead and makes its rows itself. Both share the helpers that describe the step, the
 * item, the job and the notes, so these look the same in either list.
 */
import type { AllowedChoices, FloorItem, FloorJob, FloorNote, PrintFile, QueueEntry } from "../../../src/records/floor";
import { jobCode } from "../../../src/records/status-words";
import type { Instant } from "../../../src/records/time";
import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { knownPages, pagedLine } from "../artwork-files/line-files";
import { storedFiles } from "../artwork-files/tables";
import { codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities, jobOf } from "../entities/tables";
import type { StoredLine } from "../lines/job-lines";
import { materialNames, type NameOfMaterial, stockNames } from "../material-types/names";
import { materialTypes } from "../material-types/tables";
import { nameOf } from "../orgs/staff";
import { processes } from "../processes/tables";
import { materialUses } from "../usage/tables";
import { dueOf, type FloorPiece, floorPieces, machineOf } from "./floor-pieces";
import { isPrintedApart, partsThrough } from "./line-steps";
import type { StoredStep } from "./rows";
import { printRuns, stepNotes, steps } from "./tables";
import { piecesAt } from "./ticks";

const WEEK = 7 * 24 * 60 * 60 * 1000;

/** What waits on the floor, and what has left it in the last days. */
export const queueCalls = {
  "routes:queue": (_args, visit) => {
    // Made once for the call and handed to each entry, rather than made anew for each piece.
    const nameOfMaterial = materialNames(visit);
    return {
      entries: floorPieces(visit).map((piece) => entryOf(piece, nameOfMaterial, visit)),
      runs: visit.list(printRuns).flatMap(({ finished, ...run }) => (finished ? [] : run)),
    };
  },

  "routes:recent": (_args, visit) => {
    const nameOfMaterial = materialNames(visit);
    const nameOfStock = stockNames(visit);
    // An open step counts as done at 0 and so falls outside the week. The comparison is strict: a
    // step done exactly seven days ago is out as well. The latest comes first.
    return visit
      .list(steps)
      .filter(({ doneAt = 0, archived }) => !archived && doneAt > visit.now - WEEK)
      .flatMap((step) => {
        const process = visit.get(processes, step.processId);
        const item = visit.see(entities, step.itemId);
        // The empty list makes flatMap drop the step: proofs, deliveries and installs don't belong
        // here, nor does a step whose item the visit doesn't get to see.
        if (process.type !== "production" || !item) return [];
        const job = jobOf(item, visit);
        const { machine } = machineOf({ step }, visit);
        return {
          ...whatAndWhere(step, process, machine),
          item: itemOf(item as StoredLine, visit),
          job: jobAsSent(job, dueOf(job, visit), visit),
          target: piecesAt(step, visit),
          doneAt: step.doneAt ?? 0,
          doneBy: step.doneBy && nameOf(step.doneBy, visit),
          used: visit.list(materialUses, { stepId: step._id }).map((use) => ({
            qty: use.qty,
            unit: use.unit,
            name: nameOfStock(use),
            batch: use.batch,
            waste: use.waste,
            source: use.source,
          })),
          materials: step.materials.map((used) => ({ name: nameOfMaterial(used) })),
          notes: notesOn([{ step }], visit),
        };
      })
      .sort((one, other) => other.doneAt - one.doneAt);
  },
} satisfies Partial<Answers<typeof routesCalls>>;

/**
 * Notes of several steps are mixed into one list by time, the oldest first, whichever step they
 * were written at.
 */
const notesOn = (all: { step: StoredStep }[], visit: Visit): FloorNote[] =>
  all
    .flatMap(({ step }) => visit.list(stepNotes, { stepId: step._id }))
    .sort((one, other) => one.at - other.at)
    .map(({ note, by, at }) => ({ note, who: nameOf(by, visit), at }));

const jobAsSent = (job: StoredEntity, due: Instant | undefined, visit: Visit): FloorJob => ({
  _id: job._id,
  number: job.number,
  code: jobCode(codeParts(job)) || undefined,
  name: job.name,
  customer: job.parentId ? visit.see(entities, job.parentId)?.name : undefined,
  due,
});

function itemOf({ _id, name, attributes, parentId = "" }: StoredLine, visit: Visit): FloorItem {
  const parent = visit.get(entities, parentId);
  // An item under another item is a part and names its line; one directly under a job has no
  // partOf.
  const partOf = parent.kind === "item" ? { _id: parent._id, name: parent.name } : undefined;
  return { _id, name, width_mm: attributes?.width_mm, height_mm: attributes?.height_mm, partOf };
}

/**
 * The pile is keyed by the machine, so steps on the same machine share one; without a machine
 * there is no pile.
 */
const whatAndWhere = (step: FloorPiece["step"], process: FloorPiece["process"], machine: FloorPiece["machine"]) => ({
  stepId: step._id,
  processId: process._id,
  processName: process.name,
  pile: machine && { key: machine._id, name: machine.name },
  machine,
});

function entryOf(piece: FloorPiece, nameOfMaterial: NameOfMaterial, visit: Visit): QueueEntry {
  const { step, process, item, job, due, all, machine, machines, hold, after, target, ready, runId } = piece;
  // What the piece consists of by the time it gets here. With vinyl at position 1 and laminate at
  // position 2, the laminate step works on vinyl; the step's own materials aren't among these.
  const before = all.filter((other) => other.step.position < step.position).flatMap((other) => other.step.materials);
  // In waitingOn the label of a hold goes before the step that the piece comes after, so a held
  // piece shows why it is held.
  return {
    ...whatAndWhere(step, process, machine),
    machines: machines.map(({ _id, name }) => ({ _id, name })),
    equipmentId: step.equipmentId,
    ready,
    target,
    qtyDone: step.qtyDone ?? 0,
    runId,
    hold,
    waitingOn: hold?.label ?? after,
    item: itemOf(item, visit),
    job: jobAsSent(job, due, visit),
    materials: step.materials.map((used) => ({ ...used, name: nameOfMaterial(used) })),
    worksOn: before.map((used) => ({ name: nameOfMaterial(used) })),
    sided: step.sided,
    makes: step.makes,
    parts: partsOf(piece, visit),
    allowed: allowedFor(step, visit),
    printFiles: process.prints ? printFilesOf(piece, visit) : [],
    note: step.note,
    // Whoever has the piece next reads what was noted at the steps before.
    notes: notesOn(all, visit),
  };
}

function partsOf(piece: FloorPiece, visit: Visit): QueueEntry["parts"] {
  const parts = partsThrough(piece, visit).map(({ _id, name, attributes }) => ({
    _id,
    name,
    quantity: attributes?.quantity,
    width_mm: attributes?.width_mm,
    height_mm: attributes?.height_mm,
  }));
  // A piece without parts gets undefined, not an empty list.
  return parts.length ? parts : undefined;
}

/** Another printer that takes the same material, and other materials of its kind that the step's process takes. */
export function allowedFor({ processId, materials: [first] }: StoredStep, visit: Visit): AllowedChoices | undefined {
  const process = visit.get(processes, processId);
  // The first material alone decides. Without one, or with a type that can't be seen, there are no
  // choices to offer, just as for a process that doesn't print.
  const used = first && visit.see(materialTypes, first.material_type_id);
  if (!process.prints || !used) return undefined;
  // An empty or absent list means that the process takes everything; otherwise the type has to be
  // on it.
  const takes = ({ materials = [] }: { materials?: string[] }, typeId: string) =>
    !materials.length || materials.includes(typeId);
  // The step's own process isn't taken out, so it is among the machines as long as it takes the
  // material and isn't archived.
  const printers = visit.list(processes).filter((one) => one.prints && !one.archived && takes(one, used._id));
  const alike = visit.list(materialTypes, { category: used.category }).filter((type) => !type.archived);
  return {
    machines: printers.map(({ _id }) => _id),
    types: alike.flatMap(({ _id }) => (takes(process, _id) ? _id : [])),
    equipment: [],
  };
}

/** The print files of a line or part and those of its line, but for what only other pieces are printed from. */
function printFilesOf({ item, line }: FloorPiece, visit: Visit): PrintFile[] {
  // A page that names no part is for all. Say a line has parts A and B, and B has a print step of
  // its own: the line then gets the pages for A and those without a part, while B gets its own and
  // those without a part.
  const isForIt = ({ part }: { part?: string }) =>
    !part || (item === line ? !isPrintedApart(part, visit) : part === item._id);
  // A file with no known pages stays, since nothing tells whom it is for; one with known pages
  // needs at least one for this piece. A file of 3 pages with none known is marked pagesUnknown,
  // while a missing page count is taken as 1. For a part, its own files come before those of its
  // line.
  return [...(item === line ? [] : printFilesOn(item, visit)), ...printFilesOn(line, visit)]
    .filter(({ pages }) => !pages.length || pages.some(isForIt))
    .map(({ pages, ...file }) => ({
      ...file,
      pages: pages.filter(isForIt).map(({ page, part }) => ({ page, part: part && visit.see(entities, part)?.name })),
      pagesUnknown: (file.pageCount ?? 1) > 1 && !pages.length,
    }));
}

/**
 * The stored number of pages moves to pageCount, because pages holds the list of known pages from
 * here on.
 */
const printFilesOn = (line: StoredLine, visit: Visit) =>
  visit.list(storedFiles, { itemId: line._id, role: "print_file" }).map((file) => ({
    _id: file._id,
    name: file.name,
    side: file.side,
    approved: Boolean(file.approvedAt),
    pageCount: file.pages,
    pages: knownPages(file, pagedLine(line, visit)),
  }));
