import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/use-rpc";
import type { JobDateType, NewJobDate } from "@/records/job-dates";
import { dayOf } from "@/records/time";
import { Button } from "../button";
import { Card } from "../card";
import { DayButton } from "../day-button";
import { dayAs } from "../day-words";
import { Labelled } from "../labelled";
import { font, space, useTheme } from "../theme";
import { DateTypeIcon } from "./date-type-icon";
import { typeFor, typesOf } from "./date-types";
import { TbcSwitch } from "./tbc-switch";
import { PickedType, TypeGrid } from "./type-choice";

interface NewJobDatesProps {
  value: NewJobDate[];
  onChange: (dates: NewJobDate[]) => void;
}

/** The dates of a job that is still to be made; `addNewJobDates` puts them on it. */
export function NewJobDates({ value, onChange }: NewJobDatesProps) {
  const types = typesOf(useRpc("jobDates:types").data);
  const [isAdding, setIsAdding] = useState(false);
  return (
    <Labelled label="Dates">
      {value.map((date, index) => (
        <NewDate
          // biome-ignore lint/suspicious/noArrayIndexKey: two of them may be quite alike
          key={index}
          date={date}
          type={typeFor(date, types)}
          onRemove={() => onChange(value.filter((_, other) => other !== index))}
        />
      ))}
      {isAdding ? (
        <DatePicker
          types={types.filter(({ offered }) => offered)}
          onAdd={(date) => {
            onChange([...value, date]);
            setIsAdding(false);
          }}
          onCancel={() => setIsAdding(false)}
        />
      ) : (
        <View style={styles.line}>
          <Button label="Add a date" icon="add" kind="secondary" size="sm" onPress={() => setIsAdding(true)} />
        </View>
      )}
    </Labelled>
  );
}

interface NewDateProps {
  date: NewJobDate;
  type?: JobDateType;
  onRemove: () => void;
}

function NewDate({ date: { day, tbc }, type, onRemove }: NewDateProps) {
  const { text, muted } = useTheme();
  return (
    <Card style={styles.date}>
      <DateTypeIcon type={type} />
      <View style={styles.words}>
        <Text style={[font.callout, styles.label, { color: text }]}>{type?.label}</Text>
        <Text style={[font.subhead, { color: muted }]}>{`${dayAs(day, "EEE d MMM")}${tbc ? ", TBC" : ""}`}</Text>
      </View>
      <Button label="✕" kind="plain" size="sm" onPress={onRemove} />
    </Card>
  );
}

interface DatePickerProps {
  types: JobDateType[];
  onAdd: (date: NewJobDate) => void;
  onCancel: () => void;
}

/** What the date is for, then when it is. It starts afresh each time it is opened. */
function DatePicker({ types, onAdd, onCancel }: DatePickerProps) {
  const [typeKey, setTypeKey] = useState<string>();
  const [day, setDay] = useState(() => dayOf(new Date()));
  const [tbc, setTbc] = useState(false);
  const type = types.find(({ key }) => key === typeKey);
  if (!type)
    return (
      <>
        <TypeGrid types={types} onPick={setTypeKey} />
        <Button label="Cancel" kind="plain" size="sm" onPress={onCancel} />
      </>
    );
  const { key, kind, builtIn, label } = type;
  const add = () => onAdd({ kind, ...(!builtIn && { type: key }), day, ...(tbc && { tbc }) });
  return (
    <Card style={styles.picker}>
      <PickedType type={type} onClear={() => setTypeKey(undefined)} />
      <DayButton day={day} onChange={setDay} />
      <TbcSwitch on={tbc} onChange={setTbc} />
      <Button label={`Add ${label.toLowerCase()}`} onPress={add} />
    </Card>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row" },
  date: { flexDirection: "row", alignItems: "center", gap: space.md, paddingVertical: space.sm },
  words: { flex: 1, gap: 1 },
  label: { fontWeight: "600" },
  picker: { gap: space.md },
});
