/*
 * Shows the price level in force and lets another be picked. `levelNow` works out which it is from
 * the pick in the form or else from the job's parties, so the form holds a level just when
 * somebody chose one.
 */
import { View } from "react-native";
import type { Party } from "@/records/price-levels";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Hint } from "@/screen-kit/hint";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { parts } from "@/screen-kit/theme-tokens";
import { levelNow, levelOptions } from "./price-level";
import type { FormPart } from "./use-product-form";

/** Whose price the product goes on the job at. */
export function PriceAt({ product, form, change, parties }: FormPart & { parties?: readonly Party[] }) {
  const choose = useChooser();
  const { key, name, note } = levelNow(product, parties, form.level);
  const pick = async () => {
    // While the level is still being looked up `key` is undefined, and no option is marked as
    // current.
    const level = await choose({ title: "Price at", options: levelOptions(product, key) });
    // Picking Standard is stored as a pick too, and so overrides the customer's usual level.
    if (level !== null) change((now) => ({ ...now, level }));
  };
  return (
    <View style={parts.section}>
      <Section title="Price at">
        <Row title={name} onPress={pick} />
      </Section>
      {!!note && <Hint>{note}</Hint>}
    </View>
  );
}
