/*
 * Gives each part of a product a box to tick and, while it is included, fields for its quantity
 * and size. A part may take its size from another through `same_size_as`; it then shows that size
 * in words instead of fields until it is given its own. Edits go up as partial changes, which
 * `withPart` merges into the part with that key. The fields hold text as typed, and numbers are
 * made of it for display or on saving.
 */
import { StyleSheet, Text, View } from "react-native";
import { amount } from "@/records/amount";
import { type PartRow, sizeOf } from "@/records/product-choices";
import { Field } from "@/screen-kit/field";
import { Icon } from "@/screen-kit/icon";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { SideBySide } from "@/screen-kit/side-by-side";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { size } from "@/screen-kit/words";
import { Choice } from "../product-choice/choice";
import { withPart } from "./product-form";
import type { FormPart } from "./use-product-form";

/** The parts that a product is made of: how many, how large, or left off. */
export function PartRows({ form, change }: FormPart) {
  return (
    <Section title="Parts">
      <Rows>
        {form.parts.map((part) => (
          <PartFields
            key={part.key}
            part={part}
            all={form.parts}
            set={(changes) => change((now) => withPart(now, part.key, changes))}
          />
        ))}
      </Rows>
    </Section>
  );
}

interface PartFieldsProps {
  part: PartRow;
  /**
   * Needed beside the part itself, to find the one whose size it takes.
   */
  all: PartRow[];
  /**
   * Fields that aren't given keep what they have, so ticking a part off and on again doesn't lose
   * what was typed.
   */
  set: (changes: Partial<PartRow>) => void;
}

/**
 * The names are keys of `PartRow`, which lets one field component both read `part[name]` and write
 * it back.
 */
const NUMBERS = [
  { name: "quantity", label: "How many in each" },
  { name: "width", label: "Width (mm)" },
  { name: "height", label: "Height (mm)" },
] as const;

function PartFields({ part, all, set }: PartFieldsProps) {
  // Finds nothing for a part with a size of its own, and then the width and height fields appear.
  // With a link, just the quantity can be typed.
  const linked = all.find(({ key }) => key === part.same_size_as);
  return (
    <View>
      <Choice
        square
        title={part.name}
        rightLabel={part.skip ? "Left off" : "Included"}
        on={!part.skip}
        onPress={() => set({ skip: !part.skip })}
      />
      {!part.skip && (
        <View style={styles.fields}>
          {linked && <SameSize part={part} all={all} linked={linked} set={set} />}
          <SideBySide>
            {NUMBERS.filter(({ name }) => name === "quantity" || !linked).map(({ name, label }) => (
              <Field
                key={name}
                label={label}
                accessibilityLabel={`${part.name}: ${label}`}
                value={part[name]}
                onChangeText={(typed) => set({ [name]: typed })}
                keyboardType="number-pad"
              />
            ))}
          </SideBySide>
        </View>
      )}
    </View>
  );
}

/** Says whose size a part takes, and lets it have its own. */
function SameSize({ part, all, linked, set }: PartFieldsProps & { linked: PartRow }) {
  const { muted } = useTheme();
  // The size as the link gives it. “Own size” copies it into the part and drops the link in one
  // change, so the fields start from it: with 1200 × 900 taken over, typing 1,100 as the width
  // makes 1100 × 900. From then on the part no longer follows the other.
  const taken = sizeOf(part, all);
  // Falls back to words when the texts give no size, as when the other part's fields are empty.
  const words = size(amount(taken.width), amount(taken.height)) || "No size yet";
  return (
    <View style={styles.linked}>
      <Icon name="link-outline" size={16} color={muted} />
      <Text style={[font.subhead, styles.words, { color: muted }]}>{`${words}, same as ${linked.name}`}</Text>
      <TextAction
        label="Own size"
        accessibilityLabel={`${part.name}: own size`}
        onPress={() => set({ ...taken, same_size_as: undefined })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: space.md, paddingHorizontal: space.lg, paddingBottom: space.lg },
  linked: { flexDirection: "row", alignItems: "center", gap: space.sm },
  words: { flex: 1 },
});
