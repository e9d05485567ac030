import { isCancelled } from "../../../src/records/lines";
import type { PhaseKey } from "../../../src/records/status-words";
import type { Visit } from "../../engine/store";
import { filesForLine, stateOf } from "../artwork-files/files-for-line";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { datesOf, dayWithoutStep } from "../job-dates/dates-of-jobs";
import { isService } from "../lines/job-lines";
import { allStepsOf, madeAt } from "./line-steps";
import { PICKED_UP, type Point, pointAfter } from "./points";

/** Where a line or part is in its making, which follows from its steps. */
export function phaseOfLine(line: StoredEntity, visit: Pick<Visit, "list">): PhaseKey {
  if (isCancelled(line)) return "cancelled";
  const all = allStepsOf(line._id, visit);
  if (!all.length) return phaseWithoutSteps(line, visit);

  const open = all.filter(({ step }) => !step.doneAt);
  const next = (point: Point) => open.find(({ process }) => pointAfter(process) === point);
  if (next("print_file")) return "artwork";
  const proof = next("approved");
  if (proof) return proof.step.state ?? "print_file";
  if (next("printed") || next("made")) {
    const isBegun = all.some(
      ({ step, process }) => ["printed", "made"].includes(pointAfter(process)) && (step.doneAt || step.qtyDone),
    );
    // What a supplier makes, say, is neither approved nor printed.
    const isToPrint = all.some(({ process }) => ["approved", "printed"].includes(pointAfter(process)));
    if (isToPrint && !isBegun) return "approved";
    return next("printed") ? "printing" : "finishing";
  }
  const out = next("done");
  if (out) return out.process.type === "install" ? "to_install" : "to_deliver";

  const goneBy = (way: string) => all.some(({ process }) => process.type === way);
  if (goneBy("install")) return "installed";
  if (goneBy("delivery")) return "delivered";
  if (line.stage === PICKED_UP) return "done";
  return wentAlong(line, visit) ?? "ready";
}

/** What has no step for it is out with the install or the delivery that it goes along with, or is collected. */
function wentAlong(line: StoredEntity, visit: Pick<Visit, "list">): PhaseKey | undefined {
  const [job] = visit.list(entities, { _id: line.parentId, kind: "project" });
  const [dates, made] = [job ? datesOf(job, visit) : [], madeAt(line, visit)];
  const day = dayWithoutStep(dates, made);
  if (day && !day.done) return undefined;
  // Nothing says which lines it was that the customer has collected.
  if (dates.some(({ kind, doneAt = 0 }) => kind === "pickup" && made <= doneAt)) return "done";
  return day && (day.kind === "delivery" ? "delivered" : "installed");
}

/** A part that isn't made on its own is as far as its line. */
function phaseWithoutSteps(line: StoredEntity, visit: Pick<Visit, "list">): PhaseKey {
  const [parent] = visit.list(entities, { _id: line.parentId });
  if (parent?.kind === "item") return phaseOfLine(parent, visit);
  if (isService(line)) return "nothing";
  return line.stage === PICKED_UP ? "done" : (wentAlong(line, visit) ?? phaseOfFiles(line._id, visit));
}

/** What has come of the artwork, where no step notes it. */
function phaseOfFiles(lineId: string, visit: Pick<Visit, "list">): PhaseKey {
  const proofs = filesForLine(lineId, "print_file", visit);
  if (proofs.length) return stateOf(proofs);
  return filesForLine(lineId, "source_artwork", visit).length ? "print_file" : "artwork";
}
