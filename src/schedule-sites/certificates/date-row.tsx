import { StyleSheet, View } from "react-native";
import { pickDay } from "@/platform/date-dialog";
import { type Day, dayOf } from "@/records/time";
import { PickField } from "@/screen-kit/choosing/pick-field";
import { fullDay } from "@/screen-kit/days/day-words";
import { Hint } from "@/screen-kit/hint";
import { fieldBox } from "@/screen-kit/labelled";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";

interface DateRowProps {
  label: string;
  value?: Day;
  onChange: (day?: Day) => void;
  hint?: string;
}

/** A day that may also be left open. */
export function DateRow({ label, value, onChange, hint }: DateRowProps) {
  const { run } = useAction(async () => {
    const picked = await pickDay(value ?? dayOf(new Date()));
    if (picked) onChange(picked);
  });
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <View style={styles.field}>
          <PickField label={label} value={value && fullDay(value)} placeholder="Pick a day" onPress={run} />
        </View>
        {value && (
          <View style={styles.clear}>
            <TextAction
              label="Clear"
              accessibilityLabel={`Clear ${label.toLowerCase()}`}
              onPress={() => onChange(undefined)}
            />
          </View>
        )}
      </View>
      {!!hint && <Hint>{hint}</Hint>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 6 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: space.md },
  field: { flex: 1 },
  clear: { minHeight: fieldBox.minHeight, justifyContent: "center" },
});
