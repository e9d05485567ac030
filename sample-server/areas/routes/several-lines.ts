import { isCancelled, isSided } from "../../../src/records/lines";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { routesCalls } from "../../../src/server-calls/routes";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { getLine, type StoredLine } from "../lines/job-lines";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { processes } from "../processes/tables";
import { placeFor, type WantedStep, writeSteps } from "./edit-steps";
import { stepsOf } from "./line-steps";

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
  const stepsOn = (lineId: string) => stepsOf(lineId, records).map((one) => one.step);
  const given: WantedStep[] = step ? [step] : stepsOn(fromLineId ?? "");
  if (!given.length) throw new Refusal(422, "That line has no steps to give.");
  const plans = lineIds.map((lineId): Plan => {
    const line = getLine(records, lineId);
    const before = stepsOn(lineId);
    const withStep = (added: WantedStep): WantedStep[] => {
      const index = placeFor(records.get(processes, added.processId), before, records);
      return [...before.slice(0, index), added, ...before.slice(index)];
    };
    const has = ({ processId }: WantedStep) => before.some((old) => old.processId === processId);
    const after = step ? withStep(step) : given.map((one) => ownStep(one, given, line, before));
    const why = isCancelled(line)
      ? "it's cancelled"
      : step && has(step)
        ? "it has that step"
        : !step && before.some(({ doneAt }) => doneAt)
          ? "it's being made already"
          : undefined;
    return { lineId, name: line.name, before, after, why };
  });
  const isSame = ({ before, after }: Plan) =>
    before.length === after.length && before.every(({ processId }, index) => processId === after[index]?.processId);
  return {
    changes: plans.filter((plan) => !plan.why && !isSame(plan)),
    skipped: plans.flatMap(({ name, why }) => (why ? [{ name, why }] : [])),
    steps: given,
  };
}

/** A step of another line, on what this line is made of and on its own sides. */
function ownStep(
  { processId, materials = [], sided, makes }: WantedStep,
  ofOther: WantedStep[],
  { attributes: own = {} }: StoredLine,
  before: WantedStep[],
): WantedStep {
  const [main] = ofOther.flatMap((step) => step.materials ?? []);
  const { material_type_id, material_options: options } = own;
  const ownMaterial: WantedStep["materials"] = material_type_id ? [{ material_type_id, options }] : [];
  return (
    before.find((step) => step.processId === processId) ?? {
      processId,
      materials: materials.flatMap((used) =>
        own.material && used.material_type_id === main?.material_type_id ? ownMaterial : used,
      ),
      sided: sided && isSided(own.sided) ? own.sided : sided,
      makes,
    }
  );
}
