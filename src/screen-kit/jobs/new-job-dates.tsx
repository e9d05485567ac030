import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobDateType, NewJobDate } from "@/records/job-dates";
import { type Day, dayOf } from "@/records/time";
import { DayButton } from "@/screen-kit/days/day-button";
import { dayAs } from "@/screen-kit/days/day-words";
import { Button } from "../button";
import { Card } from "../card";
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
  const added = value.filter(({ begun }) => !begun);
  const change = (dates: NewJobDate[]) => {
    onChange(dates);
    setIsAdding(false);
  };
  return (
    <Labelled label="Dates">
      {added.map((date, index) => (
        <NewDate
          // biome-ignore lint/suspicious/noArrayIndexKey: two of them may be quite alike
          key={index}
          date={date}
          type={typeFor(date, types)}
          onRemove={() => onChange(value.filter((one) => one !== date))}
        />
      ))}
      {isAdding ? (
        <DatePicker
          types={types.filter(({ offered }) => offered)}
          onBegin={(date) => onChange(date ? [...added, { ...date, begun: true }] : added)}
          onAdd={(date) => change([...added, date])}
          onCancel={() => change(added)}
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
  /** Gets the date as it is chosen by now; nothing while it has no kind. */
  onBegin: (date?: NewJobDate) => void;
  onAdd: (date: NewJobDate) => void;
  onCancel: () => void;
}

interface Choice {
  typeKey?: string;
  day: Day;
  tbc: boolean;
}

function dateOf({ typeKey, day, tbc }: Choice, types: JobDateType[]): NewJobDate | undefined {
  const type = types.find(({ key }) => key === typeKey);
  return type && { kind: type.kind, ...(!type.builtIn && { type: type.key }), day, ...(tbc && { tbc }) };
}

/** What the date is for, then when it is. It starts afresh each time it is opened. */
function DatePicker({ types, onBegin, onAdd, onCancel }: DatePickerProps) {
  const [choice, setChoice] = useState<Choice>(() => ({ day: dayOf(new Date()), tbc: false }));
  const date = dateOf(choice, types);
  const type = date && typeFor(date, types);
  const choose = (more: Partial<Choice>) => {
    const next = { ...choice, ...more };
    setChoice(next);
    onBegin(dateOf(next, types));
  };
  if (!date || !type)
    return (
      <>
        <TypeGrid types={types} onPick={(typeKey) => choose({ typeKey })} />
        <Button label="Cancel" kind="plain" size="sm" onPress={onCancel} />
      </>
    );
  return (
    <Card style={styles.picker}>
      <PickedType type={type} onClear={() => choose({ typeKey: undefined })} />
      <DayButton day={date.day} onChange={(day) => choose({ day })} />
      <TbcSwitch on={choice.tbc} onChange={(tbc) => choose({ tbc })} />
      <Button label={`Add ${type.label.toLowerCase()}`} onPress={() => onAdd(date)} />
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
