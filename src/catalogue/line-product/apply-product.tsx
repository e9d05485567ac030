import { keepPreviousData } from "@tanstack/react-query";
import { Stack } from "expo-router/stack";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { CHOICE_FROM_WORDS } from "@/records/line-products";
import type { LineItem } from "@/records/lines";
import { choiceLabel, chosenValues } from "@/records/product-choices";
import type { Product, ProductQuestion } from "@/records/products";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { inDigits } from "@/words/counted";
import { answerWords, useAskHowMade, withAnswer } from "../product-choice/making-answers";
import { useChooseValue } from "../product-choice/use-choose-value";
import { applyToLine } from "./apply-to-line";
import { isAsItIs, isProduct, type LineChoice, withValue } from "./line-choice";
import { withLabel } from "./line-product-words";
import type { ProductNow } from "./product-now";
import { useLineChoice } from "./use-line-choice";
import { WhatChanges } from "./what-changes";

export interface ApplyProductProps {
  line: LineItem;
  /** What the line is by now. */
  now: ProductNow;
  product: Product;
  onPickAnother: () => void;
}

/** Settles a product's choices for a line, shows what will change there, and puts it on. */
export function ApplyProduct({ line, now, product, onPickAnother }: ApplyProductProps) {
  const { _id: lineId } = line;
  const { name, options = [] } = product;
  const { choice, pick, choiceOn } = useLineChoice(lineId, product, now);
  const { sizeDiffers } = choice;
  const label = choiceLabel(chosenValues(options, choice.variant));
  const form = useFormScreen({ changed: false, save: () => applyToLine(lineId, product, now, choiceOn) });

  const isDone = isAsItIs(product, now, choice);
  const changeTo = isProduct(product, now) ? `Change to ${label ?? name}` : `Use ${name}`;
  return (
    <Page>
      <Stack.Screen options={{ title: name }} />
      <TextAction label="Other products" icon="chevron-back" onPress={form.busy ? undefined : onPickAnother} />
      {options.length > 0 && <Options product={product} choice={choice} onChange={pick} />}
      {sizeDiffers && (
        <Callout
          icon="resize-outline"
          title={`This line is ${inDigits(sizeDiffers.width_mm)} × ${inDigits(sizeDiffers.height_mm)}`}
        >
          {`That isn't one of ${name}'s sizes. Its board takes the size picked here.`}
        </Callout>
      )}
      <HowMade product={product} choice={choice} onChange={pick} />
      <WhatChanges line={line} product={product} label={label} choice={choice} />
      <Button
        label={isDone ? `It's ${withLabel(name, label)} already` : changeTo}
        disabled={isDone}
        busy={form.busy}
        onPress={form.save}
      />
    </Page>
  );
}

interface ChoiceProps {
  product: Product;
  choice: LineChoice;
  onChange: (change: (old: LineChoice) => LineChoice) => void;
}

function Options({ product: { options = [] }, choice, onChange }: ChoiceProps) {
  const choose = useChooseValue();
  const pick = async (option: (typeof options)[number]) => {
    const picked = await choose(option, choice.variant[option.key]);
    if (picked) onChange((old) => withValue(old, option.key, picked));
  };
  return (
    <Section title="Which one">
      <Rows>
        {options.map((option) => {
          const { key, name, values } = option;
          const value = values?.find((one) => one.key === choice.variant[key]);
          const from = choice.from[key];
          const words = [value?.label ?? "Pick one", from && CHOICE_FROM_WORDS[from]].filter(Boolean);
          return <Row key={key} title={name} subtitle={words.join(" · ")} whole onPress={() => pick(option)} />;
        })}
      </Rows>
    </Section>
  );
}

/** What is asked about how it is made. */
function HowMade({ product: { _id: productId }, choice, onChange }: ChoiceProps) {
  const { variant, answers } = choice;
  const asked = { productId, variant, answers };
  const read = useRpc("products:questions", asked, { placeholderData: keepPreviousData });
  const ask = useAskHowMade();
  const answer = async (question: ProductQuestion) => {
    const picked = await ask(question, answers);
    if (picked) onChange((old) => ({ ...old, answers: withAnswer(question, picked, old.answers) }));
  };
  // Most products ask nothing; only a read that failed has to be seen.
  if (!read.errorUpdateCount && !read.data?.questions?.length) return null;
  return (
    <Section title="How it's made">
      <Loaded read={read}>
        {({ questions = [] }) => (
          <Rows>
            {questions.map((question) => (
              <Row
                key={`${question.step} ${question.kind} ${question.axis}`}
                title={question.label}
                subtitle={answerWords(question, answers) ?? "Pick one"}
                onPress={() => answer(question)}
              />
            ))}
          </Rows>
        )}
      </Loaded>
    </Section>
  );
}
