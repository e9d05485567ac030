import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { MaterialUse, UsageSuggestion } from "@/records/floor";
import { Button } from "@/screen-kit/button";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { Sheet } from "@/screen-kit/sheet";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { joined } from "@/words/joined";
import { asPlanned, typedIn, type UsedMaterial, withTyped } from "./usage-rules";
import { useTellUsed } from "./use-tell-used";
import { UsedCard } from "./used-card";

interface UsageFormProps {
  stepId: string;
  replace?: readonly MaterialUse[];
  suggestion: UsageSuggestion;
  onClose: () => void;
  onSaved: () => void;
}

/** What a step has used, filled in with what was planned, so that the usual answer is one tap. */
export function UsageForm({ stepId, replace, suggestion, onClose, onSaved }: UsageFormProps) {
  /** As it was when the form opened. */
  const [noted] = useState(replace);
  const planned = asPlanned(suggestion, noted);
  const form = useRecordForm(() => typedIn(planned));
  const materials = withTyped(planned, form.values);
  const tellUsed = useTellUsed(stepId, noted);
  const { run, busy } = useAction(async () => {
    const toTell = (now = noted) => withTyped(planned, form.toSave(typedIn(asPlanned(suggestion, noted, now))));
    if (await tellUsed(toTell)) onSaved();
  });
  const change = (changed: UsedMaterial, index: number) =>
    form.set(typedIn(materials.map((material, other) => (other === index ? changed : material))));
  const subtitle = [
    `${suggestion.itemName} · ${suggestion.stepName}.`,
    replace && "This replaces what was noted before.",
    "Filled in with what was planned: change anything that was different.",
  ];
  return (
    <Sheet
      title={replace ? "What was actually used?" : "What did you use?"}
      subtitle={joined(subtitle, " ")}
      changed={form.changed.length > 0}
      busy={busy}
      onClose={onClose}
      footer={
        <View style={styles.buttons}>
          <Button
            label={replace ? "Cancel" : "Skip"}
            kind="secondary"
            disabled={busy}
            onPress={onClose}
            style={styles.button}
          />
          <Button label="That's what I used" icon="checkmark" busy={busy} onPress={run} style={styles.main} />
        </View>
      }
    >
      {materials.map((material, index) => (
        <UsedCard
          // biome-ignore lint/suspicious/noArrayIndexKey: a step may use two colours of one material, and none is added here
          key={index}
          material={material}
          onChange={(changed) => change(changed, index)}
        />
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", gap: 10 },
  button: { flex: 1, paddingHorizontal: space.sm },
  main: { flex: 2 },
});
