/*
 * Renders a text field for each blank of a template and passes what is typed up by the blank's
 * name. It keeps no answers itself: they come in as a prop, and only the references to the fields
 * live here, so that the return key can lead from one to the next.
 */
import { useRef } from "react";
import { StyleSheet, type TextInput, View } from "react-native";
import type { BlankField } from "@/records/job-proposals";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { space } from "@/screen-kit/theme";

interface QuestionsProps {
  questions: BlankField[];
  /** What has been typed, by the blanks' names. */
  answers: Record<string, string>;
  onAnswer: (name: string, text: string) => void;
}

/**
 * A question whose type isn't listed here, or that has none, keeps the field's own keyboard.
 */
const KEYBOARDS = {
  date: { placeholder: "YYYY-MM-DD", keyboardType: "numbers-and-punctuation" },
  number: { keyboardType: "decimal-pad" },
} as const;

/**
 * Looks at own keys only, so a type such as "toString" isn't mistaken for an entry, as it would be
 * with the in operator.
 */
const isKeyboard = (type?: string | null): type is keyof typeof KEYBOARDS => Object.hasOwn(KEYBOARDS, type ?? "");

/** What a template leaves blank, one field for each. */
export function Questions({ questions, answers, onAnswer }: QuestionsProps) {
  // Filled by position as the fields mount; React may also hand over null when one goes away. It
  // has to stand before the early return, since hooks run on every render.
  const fields = useRef<(TextInput | null)[]>([]);
  if (!questions.length) return null;
  return (
    <View style={styles.questions}>
      <Hint>
        Answer these and each answer goes everywhere it's used in the job: its name, its lines and their parts.
      </Hint>
      {questions.map(({ key, name, label, required, hint, type, default: usual }, index) => {
        const isLast = index === questions.length - 1;
        // A cleared answer is an empty text, which ?? keeps, so the usual value doesn't spring
        // back while somebody deletes it. That usual value is merely shown: it joins the answers
        // once the text is changed. On the last field there is no next reference, and the optional
        // call does nothing.
        return (
          <Field
            key={key}
            ref={(field) => {
              fields.current[index] = field;
            }}
            label={required ? label : `${label} (optional)`}
            hint={hint ?? undefined}
            value={answers[name] ?? usual ?? ""}
            onChangeText={(text) => onAnswer(name, text)}
            autoFocus={index === 0}
            {...(isKeyboard(type) && KEYBOARDS[type])}
            returnKeyType={isLast ? "done" : "next"}
            submitBehavior={isLast ? "blurAndSubmit" : "submit"}
            onSubmitEditing={() => fields.current[index + 1]?.focus()}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  questions: { gap: space.lg },
});
