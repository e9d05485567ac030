/*
 * Shows the steps a product is made in and, where something is open, the questions about them. An
 * answer goes into `form.answers` through `withAnswer`, and a question without one reads “Any”.
 * Without questions the section holds just the line of steps.
 */
import { View } from "react-native";
import type { ProductQuestion } from "@/records/products";
import { Hint } from "@/screen-kit/hint";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { parts } from "@/screen-kit/theme-tokens";
import { answerWords, useAskHowMade, withAnswer } from "../product-choice/making-answers";
import type { FormPart } from "./use-product-form";

interface HowMadeProps extends FormPart {
  questions: ProductQuestion[];
  /** The names of its steps. */
  madeAs: string[];
}

/** What is asked about how a product is made, and the steps that this comes to. */
export function HowMade({ questions, madeAs, form, change }: HowMadeProps) {
  const ask = useAskHowMade();
  // The question is put with the answers as they were at the press, but the new one is added to
  // those the form has when the reply comes, so a change made in between isn't lost. Null leaves
  // the form alone.
  const answer = async (question: ProductQuestion) => {
    const value = await ask(question, form.answers);
    if (value !== null) change((now) => ({ ...now, answers: withAnswer(question, value, now.answers) }));
  };
  // Built once because both layouts show it: inside the section when nothing is asked, below it
  // otherwise.
  const words = <Hint>{`Made as: ${madeAs.join(" → ")}`}</Hint>;
  if (!questions.length)
    return (
      <Section title="How it's made" plain>
        {words}
      </Section>
    );
  return (
    <View style={parts.section}>
      <Section title="How it's made">
        <Rows>
          {questions.map((question) => (
            <Row
              key={`${question.step} ${question.kind} ${question.axis}`}
              title={answerWords(question, form.answers) ?? "Any"}
              subtitle={question.label}
              onPress={() => answer(question)}
            />
          ))}
        </Rows>
      </Section>
      {words}
    </View>
  );
}
