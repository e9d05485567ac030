import { StyleSheet, Text, View } from "react-native";
import { joined } from "@/records/joined";
import { Pill } from "@/screen-kit/pill";
import { ReachButton } from "@/screen-kit/reach-button";
import { Row } from "@/screen-kit/row";
import { font, space, useTheme } from "@/screen-kit/theme";
import { TodoRow } from "../todos/todo-row";
import type { DayHeading as Heading } from "./agenda";
import type { AgendaEntry } from "./agenda-entry";

export function DayHeading({ title }: Heading) {
  const theme = useTheme();
  return (
    <View accessibilityRole="header" style={[styles.heading, { backgroundColor: theme.bg }]}>
      <Text style={[font.subhead, styles.title, { color: theme.text }]}>{title}</Text>
    </View>
  );
}

export function AgendaRow({ entry }: { entry: AgendaEntry }) {
  const { card } = useTheme();
  const { title, time, subtitle, where, pill, onPress, todo } = entry;
  if (todo)
    return (
      <View style={{ backgroundColor: card }}>
        <TodoRow todo={todo} />
      </View>
    );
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
  heading: { paddingHorizontal: space.lg, paddingTop: space.md, paddingBottom: space.sm },
  title: { fontWeight: "700" },
  right: { alignItems: "flex-end", gap: space.sm },
});
