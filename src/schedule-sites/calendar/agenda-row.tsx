import { StyleSheet, View } from "react-native";
import { ReachButton } from "@/screen-kit/people/reach-button";
import { Pill } from "@/screen-kit/pill";
import { Row } from "@/screen-kit/row";
import { space } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { TodoRow } from "../todos/todo-row";
import type { AgendaEntry } from "./agenda-entry";

/** Whatever is on: an event, a date of a job, or a to-do with its circle to tick. */
export function AgendaRow({ entry }: { entry: AgendaEntry }) {
  const { title, time, subtitle, where, pill, onPress, todo } = entry;
  if (todo) return <TodoRow todo={todo} />;
  return (
    <Row
      title={title}
      subtitle={joined([time, subtitle])}
      whole
      right={
        <View style={styles.right}>
          {pill?.label && <Pill {...pill} />}
          {where && <ReachButton kind="directions" to={where} who={where} />}
        </View>
      }
      rightLabel={pill?.label}
      chevron={false}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  right: { alignItems: "flex-end", gap: space.sm },
});
