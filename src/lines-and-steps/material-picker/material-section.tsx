/*
 * Shows the picked material as one row, followed by a row for each axis on which its variants
 * differ. The pick itself is held by the parent: a tap asks a question through the picker, and the
 * answer goes up through onChange and comes back as value.
 */
import { cleanChoice, type MaterialPick, sizeKeyOf, valueLabel } from "@/records/material-picks";
import type { MaterialAxis, MaterialType } from "@/records/materials";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { BASIS_WORDS } from "./material-options";
import { useMaterialPicker } from "./use-material-picker";

interface MaterialSectionProps {
  value: MaterialPick;
  onChange: (pick: MaterialPick) => void;
  /** The material is picked from the business's own. */
  listOnly: boolean;
}

/** What a line is made of, and which variant of it. */
export function MaterialSection({ value, onChange, listOnly }: MaterialSectionProps) {
  const { pick, pickOption, typeOf } = useMaterialPicker();
  // Undefined for a material that was only typed in, which then has no axis rows.
  const type = typeOf(value);
  // Falls back to 0 instead of being skipped, since a hook has to run on every render.
  usePushesOn(type?.axes.length ?? 0);
  // Takes the question as a function, so both kinds of row share one action. Backing out answers
  // undefined, and the current pick then stays.
  const change = useAction(async (ask: () => Promise<MaterialPick | undefined>) => {
    const picked = await ask();
    if (picked) onChange(picked);
  });
  return (
    <Section title="Material">
      <Rows>
        <Row
          title={value.text ?? "Not set"}
          subtitle={materialWords(value, type)}
          onPress={() => change.run(() => pick(value, { listOnly }))}
        />
        {type?.axes.map((axis) => (
          <Row
            key={axis.key}
            title={axis.label}
            detail={chosenWords(type, axis, value)}
            onPress={() => change.run(() => pickOption(value, axis))}
          />
        ))}
      </Rows>
    </Section>
  );
}

/**
 * A known type is described by its category, or else by how it is sold. Without one, the words
 * tell typed text from nothing picked.
 */
function materialWords({ text }: MaterialPick, type?: MaterialType): string {
  if (type) return type.category || BASIS_WORDS[type.basis];
  return text ? "As written" : "Tap to pick what it's made of";
}

function chosenWords(type: MaterialType, axis: MaterialAxis, { options }: MaterialPick): string {
  // Reads the cleaned choice, as axisOptions does, so the row and the chooser agree on what is
  // chosen.
  const chosen = cleanChoice(type, options)[axis.key];
  if (chosen) return valueLabel(axis, chosen);
  // A missing size is a valid answer, left to the server, whereas any other axis without a value
  // is still open.
  return axis.key === sizeKeyOf(type) ? "Auto" : "Not set";
}
