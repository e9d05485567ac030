import type { FlowAnswers, ProductQuestion, StepAnswers } from "@/records/products";
import { useChooser } from "@/screen-kit/choosing/chooser";

/** Where the answer to each kind of question is kept; any other kind asks for an option of the step's material. */
const KEPT_AS: Record<string, "machine" | "material_type_id" | "sided"> = {
  machine: "machine",
  material: "material_type_id",
  sides: "sided",
};

/** The answer that holds now: what was picked, or what is usual. */
function answerOf({ step, kind, axis = "", usual }: ProductQuestion, answers: FlowAnswers): string | undefined {
  const given = answers[step] ?? {};
  const member = KEPT_AS[kind];
  return (member ? given[member] : given.options?.[axis]) ?? usual;
}

/** The same in words; nothing when no choice stands for it. */
export const answerWords = (question: ProductQuestion, answers: FlowAnswers): string | undefined =>
  question.choices.find(({ value }) => value === answerOf(question, answers))?.label;

export function withAnswer(
  { step, kind, axis = "" }: ProductQuestion,
  value: string,
  answers: FlowAnswers,
): FlowAnswers {
  const given: StepAnswers = answers[step] ?? {};
  const member = KEPT_AS[kind];
  return {
    ...answers,
    [step]: member ? { ...given, [member]: value } : { ...given, options: { ...given.options, [axis]: value } },
  };
}

/** Asks a question about how a product is made; gives the value that was picked, or null when the user backs out. */
export function useAskHowMade() {
  const choose = useChooser();
  return (question: ProductQuestion, answers: FlowAnswers): Promise<string | null> => {
    const now = answerOf(question, answers);
    return choose({
      title: question.label,
      options: question.choices.map(({ value, label }) => ({ key: value, label, current: value === now })),
    });
  };
}
