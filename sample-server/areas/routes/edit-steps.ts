import { isCancelled, isLiveLine, type LineAttributes } from "../../../src/records/lines";
import { isGateType } from "../../../src/records/processes";
import type { Visit, Writer } from "../../engine/store";
import { followFiles } from "../artwork-files/proof-states";
import { entities } from "../entities/tables";
import { getLine } from "../lines/job-lines";
import { priceFromMaking } from "../lines/prices/price-lines";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import type { StoredProcess } from "../processes/rows";
import { processes } from "../processes/tables";
import { quotes } from "../quotes/tables";
import { choicesOn } from "./choices";
import { followPrint, onLineMaterial } from "./line-material";
import { allStepsOf, everyStepOf, isBeforeMaking, stepsOf } from "./line-steps";
import type { StoredStep } from "./rows";
import { steps } from "./tables";

/** A step that is there already, or one to add. */
export type WantedStep = Pick<StoredStep, "processId"> & Partial<StoredStep>;

/** Changes how a line or part is made: `change` gets its steps in their order, and gives them as they are to be. */
export function editSteps(
  visit: Visit,
  itemId: string,
  what: string,
  change: (old: StoredStep[], records: Writer) => WantedStep[],
): void {
  refuseUnlessEditsJobs(visit);
  const { name } = getLine(visit, itemId);
  visit.change({ entityId: itemId, summary: `${what} ${name}`, kind: "steps" }, (records) => {
    const old = everyStepOf(itemId, records).map(({ step }) => step);
    writeSteps(records, visit, itemId, change(old, records));
  });
}

/** Gives a line or part these steps, in this order; any other that it had goes. A price that rests on them follows. */
export function writeSteps(records: Writer, visit: Visit, itemId: string, wanted: WantedStep[]): void {
  putSteps(records, visit, itemId, wanted);
  if (!isAccepted(itemId, records)) priceFromMaking(records, visit, itemId);
}

function putSteps(records: Writer, visit: Visit, itemId: string, wanted: WantedStep[]): void {
  const { attributes } = getLine(records, itemId);
  const inOrder = withGates(records, itemId, wanted).map((step) => {
    const process = records.get(processes, step.processId);
    const isBare = !step._id && !step.materials?.length && process.prints;
    return isBare ? onLineMaterial(step, process, attributes) : step;
  });
  for (const { _id } of records.list(steps, { itemId }))
    if (!inOrder.some((step) => step._id === _id)) records.remove(steps, _id);
  for (const [index, step] of inOrder.entries()) {
    const position = index + 1;
    if (step._id) records.patch(steps, step._id, { ...step, position });
    else records.add<StoredStep>(steps, { materials: [], ...step, itemId, position });
  }
  // What the line doesn't say yet, it has from the print that it is given.
  const { material, sided }: LineAttributes = attributes ?? {};
  const print = inOrder.find(({ _id, processId }) => !_id && records.get(processes, processId).prints);
  followPrint(records, visit, itemId, {
    materials: material ? undefined : print?.materials,
    sided: sided ? undefined : print?.sided,
  });
  const isNewGate = ({ _id, processId }: WantedStep) => !_id && isGateType(records.get(processes, processId).type);
  if (inOrder.some(isNewGate)) followFiles(records, visit, itemId);
}

/** The customer has said yes to the price of a line; how it and its parts are made is the business's own affair. */
function isAccepted(itemId: string, records: Writer): boolean {
  const { _id, parentId } = getLine(records, itemId);
  return records
    .list(quotes, { status: "accepted" })
    .some(({ lines }) =>
      lines.some(({ lineId, total }) => total !== undefined && (lineId === _id || lineId === parentId)),
    );
}

/**
 * What is made from the customer's artwork waits for it and for their yes to the proof. A step that somebody took off
 * doesn't come back, and a part waits with its line.
 */
export function withGates(records: Pick<Visit, "get" | "list">, itemId: string, wanted: WantedStep[]): WantedStep[] {
  const processOf = ({ processId }: WantedStep) => records.get(processes, processId);
  const ofLine = stepsOf(getLine(records, itemId).parentId ?? "", records).map(({ process }) => process);
  const { takenOff = [] } = choicesOn(itemId, records);
  return (["artwork", "print_file"] as const).reduce<WantedStep[]>((steps, type) => {
    const waiting = steps.map(processOf);
    const isThere = [...waiting, ...ofLine].some((process) => process.type === type);
    if (isThere || takenOff.includes(type) || !waiting.some(({ artwork }) => artwork)) return steps;
    const [gate] = records.list(processes, { type }).filter(({ archived }) => !archived);
    return gate ? steps.toSpliced(placeOfGate(gate, steps, records), 0, { processId: gate._id }) : steps;
  }, wanted);
}

/** A line or part has come to need artwork: it waits for that unless its making has begun, and costs what it did. */
export function waitForArtwork(records: Writer, visit: Visit, itemId: string): void {
  const [item] = records.list(entities, { _id: itemId });
  if (!item || !isLiveLine(item)) return;
  const [line = item] = records.list(entities, { _id: item.parentId, kind: "item" });
  const isBegun = allStepsOf(line._id, records).some(
    (one) => !isBeforeMaking(one) && (one.step.doneAt || one.step.qtyDone),
  );
  if (isBegun || isCancelled(line)) return;
  const old = everyStepOf(itemId, records).map(({ step }) => step);
  if (withGates(records, itemId, old).length > old.length) putSteps(records, visit, itemId, old);
}

/** What waits for the customer goes in front of what is made from their artwork. -1 for anything else. */
export const placeOfGate = ({ type }: StoredProcess, among: WantedStep[], { get }: Pick<Writer, "get">): number =>
  isGateType(type)
    ? among
        .map(({ processId }) => get(processes, processId))
        .findIndex((process) => process.artwork || process.type === "print_file")
    : -1;

/** Where a step of a process belongs among others: in the business's own order, and what makes it behind the proof. */
export function placeFor(process: StoredProcess, among: WantedStep[], records: Pick<Writer, "get">): number {
  const gateAt = placeOfGate(process, among, records);
  if (gateAt >= 0) return gateAt;
  const others = among.map(({ processId }) => records.get(processes, processId));
  const index = others.findIndex(({ position }) => position > process.position);
  const proofAt = process.type === "design" ? -1 : others.findLastIndex(({ type }) => isGateType(type));
  return index < 0 ? among.length : Math.max(index, proofAt + 1);
}
