import type { StepSuggestion } from "@/records/line-plans";
import type { RoutePlan, StepMaterial, StepSides } from "@/records/steps";
import { answers, listOf, mutation, nullable, number, optional, query, record, text } from "./call";

/** A step as it is asked for. */
export interface WantedStep {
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
  "routes:fromPast": query({ jobId: text }, answers<Record<string, StepSuggestion>>()),
  /** The line isn't made like that one. */
  "routes:skipPast": mutation({ itemId: text }),
  /** Steps that follow from what a line says. */
  "routes:suggest": query(
    { itemId: text, name: text, material: optional(text), specification: optional(text), sided: optional(text) },
    answers<StepSuggestion>(),
  ),
  /** The lines whose words call for other steps than they have, with the name of the printing step. */
  "routes:wordsCheck": query(
    { jobId: text },
    answers<Record<string, { suggestion: StepSuggestion; printing: string }>>(),
  ),
  /** Its steps are right, whatever its words say. */
  "routes:keepSteps": mutation({ itemId: text }),
  /** What `routes:onLines` would change. */
  "routes:onLinesPlan": query(onLines, answers<RoutePlan>()),
  "routes:onLines": mutation(onLines),
  /** Finishes steps as the floor does. `ask` names those whose material somebody should tell. */
  "routes:finishSteps": mutation({ stepIds: listOf(text) }, answers<{ ask: string[] }>()),
  /** How many pieces of a step are done; null for none. */
  "routes:progress": mutation({ stepId: text, qty: nullable(number) }),
  /** Puts another process in a step's place; `dropped` names the materials that it doesn't take. */
  "routes:swap": mutation({ stepId: text, processId: text }, answers<{ dropped: string[] }>()),
};
