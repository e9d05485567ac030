import type { Queue, RecentPrint, UsedStock } from "@/records/floor";
import type { RouteSuggestion } from "@/records/line-plans";
import type { RoutePlan, StepMaterial, StepSides } from "@/records/steps";
import { answers, flag, listOf, mutation, nullable, number, optional, query, record, text } from "./call";

/** A step as it is asked for. */
interface WantedStep {
  processId: string;
  materials: StepMaterial[];
  sided?: StepSides;
}

/** Several lines, and either one more step for each or the line whose steps they get. */
const onLines = {
  lineIds: listOf(text),
  step: optional(record<{ processId: string }>()),
  fromLineId: optional(text),
};

/** The way of a line through the workshop. */
export const routesCalls = {
  /** Holds a line up, or takes the hold off. */
  "routes:hold": mutation({ itemId: text, reason: nullable(text) }),
  /** Gives a line its steps; `pastFrom` tells of which earlier line they are. */
  "routes:set": mutation({
    itemId: text,
    steps: listOf(record<WantedStep>()),
    pastFrom: optional(record<{ lineId: string; times: number }>()),
  }),
  /** Steps for the job's lines that have none, by line, as lines like them were made before. */
  "routes:fromPast": query({ jobId: text }, answers<Record<string, RouteSuggestion>>()),
  /** The line isn't made like that one. */
  "routes:skipPast": mutation({ itemId: text }),
  /** Steps that follow from what a line says. */
  "routes:suggest": query(
    { itemId: text, name: text, material: optional(text), specification: optional(text), sided: optional(text) },
    answers<RouteSuggestion>(),
  ),
  /** The lines whose words call for other steps than they have, with the name of the printing step. */
  "routes:wordsCheck": query(
    { jobId: text },
    answers<Record<string, { suggestion: RouteSuggestion; printing: string }>>(),
  ),
  /** Its steps are right, whatever its words say. */
  "routes:keepSteps": mutation({ itemId: text }),
  /** What `routes:onLines` would change. */
  "routes:onLinesPlan": query(onLines, answers<RoutePlan>()),
  "routes:onLines": mutation(onLines),
  /** What waits on the floor. */
  "routes:queue": query({}, answers<Queue>()),
  /** What was finished in the last seven days. */
  "routes:recent": query({}, answers<RecentPrint[]>()),
  /**
   * Finishes steps as the floor does. `before` tells how many pieces of each were done, `ask` whose material somebody
   * should tell.
   */
  "routes:finishSteps": mutation(
    { stepIds: listOf(text) },
    answers<{ done: number; used: UsedStock[]; before: { stepId: string; qty: number }[]; ask: string[] }>(),
  ),
  /** How many pieces of a step are done; null for none. All of them finish it, and then `usage` tells what it used. */
  "routes:progress": mutation(
    { stepId: text, qty: nullable(number) },
    answers<{ usage?: { ask: boolean; used: UsedStock[] } }>(),
  ),
  /** Finishes all pieces of a run, or takes that back. */
  "routes:runDone": mutation({ runId: text, done: flag }),
  /** Its pieces go back into the queue on their own. */
  "routes:leaveRun": mutation({ runId: text }),
  "routes:note": mutation({ stepId: text, note: text }),
  /** Some pieces are made again, and what went into them is wasted. */
  "routes:reprint": mutation({ stepId: text, qty: number, reason: text }),
  /** Places a step on a machine, or on none. */
  "routes:setMachine": mutation({ stepId: text, equipmentId: nullable(text) }),
  /**
   * Puts another process, machine or material in a step's place, for all its parts or for some. `dropped` names the
   * materials that the process doesn't take.
   */
  "routes:swap": mutation(
    {
      stepId: text,
      processId: optional(text),
      equipmentId: optional(text),
      material: optional(record<StepMaterial>()),
      partIds: optional(listOf(text)),
    },
    answers<{ dropped: string[] }>(),
  ),
};
