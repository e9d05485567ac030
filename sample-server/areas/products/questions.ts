/*
 * Answers the call that lists what to ask about how a product is made and names the steps that
 * follow from the answers so far. One flow is read twice: each of its steps gives its questions,
 * and stepsFrom turns the same flow, with the answers and the sides, into the steps to name.
 * Answers are looked up by the key of a step, which every question carries as its step. Both
 * halves depend on the answers, so a changed answer can change the questions as well as the steps.
 */
import { SIDED_WORDS } from "../../../src/records/lines";
import { valueLabel } from "../../../src/records/material-picks";
import type { FlowAnswers, ProductQuestion } from "../../../src/records/products";
import { shortMachine, shortStep } from "../../../src/records/steps";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { allMaterials } from "../material-types/with-items";
import { processes } from "../processes/tables";
import { flowFor, makesOf, stepsFrom } from "./makes";
import type { FlowStep } from "./rows";
import { products } from "./tables";

/** What is asked about how a product is made. */
export const questionCalls = {
  "products:questions": ({ productId, variant, answers }, visit) => {
    const product = visit.get(products, productId);
    const { sided } = makesOf(product, { variant, answers }, visit);
    const flow = flowFor(product, visit);
    return {
      questions: flow.flatMap((step) => questionsOn(step, answers, sided, visit)),
      madeAs: stepsFrom(flow, answers, sided, visit).map(({ processId }) =>
        shortStep(visit.get(processes, processId).name),
      ),
    };
  },
} satisfies Partial<Answers<typeof productsCalls>>;

function questionsOn(step: FlowStep, answers: FlowAnswers, sided: string | undefined, visit: Visit): ProductQuestion[] {
  const { key, processId, machines = [], asks = [], materials } = step;
  const types = allMaterials(visit);
  // The usual material, the first of the step, stands in until another is answered. The option
  // questions below take their axes from whichever it is.
  const { material_type_id = materials[0]?.material_type_id } = answers[key] ?? {};
  const type = types.find(({ _id }) => _id === material_type_id);

  // Gives an empty list for what can't be asked, which flatMap then drops.
  const ask = (what: string): ProductQuestion | [] => {
    if (what === "sides") {
      const choices = Object.entries(SIDED_WORDS).map(([value, label]) => ({ value, label }));
      return { step: key, kind: "sides", label: "Printed sides", choices, usual: sided };
    }
    if (what === "material") {
      const taken = visit.get(processes, processId).materials ?? [];
      const usual = materials[0]?.material_type_id;
      // An archived material is offered only while it is the usual one, and only if the process
      // takes it.
      const choices = types
        .filter(({ _id, archived }) => taken.includes(_id) && (!archived || _id === usual))
        .map(({ _id, name }) => ({ value: _id, label: name }));
      return { step: key, kind: "material", label: "Material", choices, usual };
    }
    const axis = type?.axes.find((one) => one.key === what);
    // Another material may have no such axis; the question then falls away.
    if (!type || !axis) return [];
    return {
      step: key,
      kind: "option",
      axis: what,
      label: `${type.name}: ${axis.label.toLowerCase()}`,
      choices: axis.values.map((value) => ({ value, label: valueLabel(axis, value) })),
      usual: materials[0]?.options?.[what] ?? axis.default,
    };
  };

  // The step's own process comes first and is the usual one: "process-flatbed" with
  // "process-latex" in its machines gives two choices, in that order.
  const machine: ProductQuestion = {
    step: key,
    kind: "machine",
    label: "Machine",
    choices: [processId, ...machines].map((id) => ({ value: id, label: shortMachine(visit.get(processes, id).name) })),
    usual: processId,
  };
  return [...(machines.length ? [machine] : []), ...asks.flatMap(ask)];
}
