/*
 * Two controlled inputs for the sheet of a date: a note field and a picker of people. Neither
 * keeps state of its own, so what was chosen lives with the parent and comes back in through
 * value. The picker reads the staff from the server, has peopleChoices sort them against value,
 * and turns each group into buttons whose taps hand a new list to onChange.
 */
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobDateKind } from "@/records/job-dates";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Labelled } from "@/screen-kit/labelled";
import { space } from "@/screen-kit/theme";
import { firstName } from "@/screen-kit/words";
import type { ArgsOf } from "@/server-calls/all-calls";
import { peopleChoices } from "./people-choices";

interface NoteFieldProps {
  kind: JobDateKind;
  value: string;
  onChange: (note: string) => void;
}

export const NoteField = ({ kind, value, onChange }: NoteFieldProps) => (
  <Field
    label="Note (optional)"
    placeholder={kind === "delivery" ? "Evening of the 11th, loading dock" : "Anything the team should know"}
    value={value}
    onChangeText={onChange}
    multiline
  />
);

interface PeoplePickerProps {
  asked: ArgsOf<"jobDates:people">;
  /** Their ids. */
  value: string[];
  /**
   * Gets the whole new list, not just the one person who was added or taken off.
   */
  onChange: (people: string[]) => void;
}

/** Who is on the date, who might be, and everybody else. */
export function PeoplePicker({ asked, value, onChange }: PeoplePickerProps) {
  const { data, isPending } = useRpc("jobDates:people", asked);
  const { onIt, suggested, others } = peopleChoices(data, value);
  // Appends at the end, as peopleChoices shows those on the date in the order of value: with
  // ["a"], putting on "b" gives ["a", "b"]. No id can come in twice this way, because both groups
  // that use it leave out who is chosen already.
  const putOn = (userId: string) => () => onChange([...value, userId]);
  // Without the staff, peopleChoices would name each chosen person SOMEONE, so nothing is drawn
  // until the read is through.
  if (isPending) return null;
  return (
    <Labelled label="Who's on it">
      <View style={styles.people}>
        {onIt.map(({ userId, name }) => (
          <Button
            key={userId}
            label={`${name}  ✕`}
            kind="soft"
            size="sm"
            onPress={() => onChange(value.filter((other) => other !== userId))}
          />
        ))}
        {suggested.map(({ userId, name, why }) => (
          <Button
            key={userId}
            label={`${firstName(name)}?`}
            detail={why}
            icon="add"
            kind="secondary"
            size="sm"
            onPress={putOn(userId)}
          />
        ))}
      </View>
      <View style={styles.people}>
        {others.map(({ userId, name }) => (
          <Button key={userId} label={`Add ${name}`} kind="secondary" size="sm" onPress={putOn(userId)} />
        ))}
      </View>
    </Labelled>
  );
}

const styles = StyleSheet.create({
  people: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
