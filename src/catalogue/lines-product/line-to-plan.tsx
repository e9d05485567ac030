import { StyleSheet, View } from "react-native";
import { CHOICE_FROM_WORDS } from "@/records/line-products";
import type { LineItem } from "@/records/lines";
import { choiceLabel, chosenValues } from "@/records/product-choices";
import { isKit, type Product, type ProductOption } from "@/records/products";
import { Row } from "@/screen-kit/row";
import { parts, space } from "@/screen-kit/theme-tokens";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { type LinePlan, planWords } from "../line-plans/line-plan";
import { LineWords, TickedLine, WORDS_LEFT } from "../line-plans/ticked-line";
import { aboutLine } from "./planned-now";

interface LineToPlanProps {
  line: LineItem;
  on: boolean;
  plan?: LinePlan;
  /** The plan's, as far as it is known here. */
  product?: Product;
  onFlip: () => void;
  onChoose: (option: ProductOption) => void;
}

/** A line of a job; ticked, with the product that it is to be and a row for each of its choices. */
export function LineToPlan({ line, on, plan, product, onFlip, onChoose }: LineToPlanProps) {
  const shown = on && plan && product ? { plan, product } : undefined;
  return (
    <View>
      <TickedLine name={line.name} on={on} onPress={onFlip}>
        <LineWords text={aboutLine(line)} />
        {shown && <LineWords text={plannedWords(shown.plan, shown.product)} colour="primary" bold />}
      </TickedLine>
      {shown && !isKit(shown.product) && (
        <View style={styles.choices}>
          {(shown.product.options ?? []).map((option) => (
            <Row
              key={option.key}
              title={option.name}
              subtitle={valueWords(shown.plan, option)}
              whole
              onPress={() => onChoose(option)}
            />
          ))}
        </View>
      )}
      {shown?.plan.sizeDiffers && (
        <View style={styles.note}>
          <LineWords text={sizeWords(shown.plan.sizeDiffers, shown.product)} />
        </View>
      )}
    </View>
  );
}

const plannedWords = (plan: LinePlan, product: Product) =>
  `${planWords(plan, product)}${isKit(product) ? " is a kit: put it on from the website" : ""}`;

/** "900 × 600 mm · from its size". */
function valueWords({ choice, from }: LinePlan, option: ProductOption): string {
  const source = from[option.key];
  return joined([choiceLabel(chosenValues([option], choice)), source && CHOICE_FROM_WORDS[source]]);
}

const sizeWords = ({ width_mm, height_mm }: NonNullable<LinePlan["sizeDiffers"]>, { name }: Product) =>
  `It's ${inDigits(width_mm)} × ${inDigits(height_mm)}, not one of ${name}'s sizes: its board takes the size picked.`;

const styles = StyleSheet.create({
  // They stand under the line's words.
  choices: { paddingLeft: WORDS_LEFT - parts.row.paddingHorizontal },
  note: { paddingLeft: WORDS_LEFT, paddingRight: space.lg, paddingBottom: space.md },
});
