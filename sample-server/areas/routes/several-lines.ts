/*
 * Gives several lines one more step, or the steps of another line. Both calls go through planFor,
 * so what is shown beforehand and what is saved follow the same rules; the saving call also checks
 * that the visitor may edit jobs. planFor works out the steps of each line before and after, then
 * parts the lines that change from those that have a reason to stay as they are.
 */
import { isCancelled } from "../../../src/records/lines";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { routesCalls } from "../../../src/server-calls/routes";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { getLine } from "../lines/job-lines";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { processes } from "../processes/tables";
import { placeFor, type WantedStep, withGates, writeSteps } from "./edit-steps";
import { ownStep } from "./line-material";
import { stepsAsPlanned, stepsOf } from "./line-steps";
import type { StoredStep } from "./rows";

/** One more step for several lines, or the steps of another one. */
export const severalLinesCalls = {
  "routes:onLinesPlan": (asked, visit) => {
    const { changes, skipped, steps } = planFor(asked, visit);
    const namesOf = (wanted: WantedStep[]) => wanted.map(({ processId }) => visit.get(processes, processId).name);
    return {
      changes: changes.map(({ name, before, after }) => ({ name, before: namesOf(before), after: namesOf(after) })),
      skipped,
      steps: namesOf(steps),
    };
  },

  "routes:onLines": (asked, visit) => {
    refuseUnlessEditsJobs(visit);
    const { changes } = planFor(asked, visit);
    const [first] = changes;
    if (!first) return;
    // One change covers all the lines, kept on the parent of the first that changes.
    const { parentId } = getLine(visit, first.lineId);
    const summary = `Changed the steps of ${counted(changes.length, "line")}`;
    visit.change({ entityId: parentId, summary, kind: "steps" }, (records) => {
      for (const { lineId, after } of changes) writeSteps(records, visit, lineId, after);
    });
  },
} satisfies Partial<Answers<typeof routesCalls>>;

interface Plan {
  lineId: string;
  name: string;
  before: WantedStep[];
  after: WantedStep[];
  /** Why the line is left as it is. */
  why?: string;
}

/** What each line would be given, and which ones stay as they are. */
function planFor({ lineIds, step, fromLineId }: ArgsOf<"routes:onLines">, records: Pick<Visit, "get" | "list">) {
  const ofOther = stepsAsPlanned(fromLineId ?? "", records);
  // A single step wins if both are asked for, so the refusal below can only come up when copying.
  const given: WantedStep[] = step ? [step] : ofOther;
  if (!given.length) throw new Refusal(422, "That line has no steps to give.");
  const plans = lineIds.map((lineId): Plan => {
    const line = getLine(records, lineId);
    const before = stepsOf(lineId, records).map((one) => one.step);
    const withStep = (added: WantedStep): WantedStep[] => {
      // On a line with artwork, print file, latex print, cutting and installation, laminating gets
      // index 3: behind the print, before the cutting.
      const index = placeFor(records.get(processes, added.processId), before, records);
      return [...before.slice(0, index), added, ...before.slice(index)];
    };
    const has = ({ processId }: WantedStep) => before.some((old) => old.processId === processId);
    // A step that the line has already is kept with its own details; one that it lacks is fitted
    // to the line's material and sides.
    const asHere = (other: StoredStep): WantedStep =>
      before.find(({ processId }) => processId === other.processId) ?? ownStep(other, ofOther, line.attributes);
    // Gates come last, on the full list, so the plan also shows the steps that the new ones wait
    // for.
    const after = withGates(records, lineId, step ? withStep(step) : ofOther.map(asHere));
    // Work that is done holds back copying, but not a single added step.
    const why = isCancelled(line)
      ? "it's cancelled"
      : step && has(step)
        ? "it has that step"
        : !step && before.some(({ doneAt }) => doneAt)
          ? "it's being made already"
          : undefined;
    return { lineId, name: line.name, before, after, why };
  });
  // Processes and their order are compared, not materials. A line that is the same turns up in
  // neither changes nor skipped.
  const isSame = ({ before, after }: Plan) =>
    before.length === after.length && before.every(({ processId }, index) => processId === after[index]?.processId);
  return {
    changes: plans.filter((plan) => !plan.why && !isSame(plan)),
    skipped: plans.flatMap(({ name, why }) => (why ? [{ name, why }] : [])),
    steps: given,
  };
}
