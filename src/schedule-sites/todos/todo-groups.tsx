import { StyleSheet, Text, View } from "react-native";
import { useTeam } from "@/app-frame/use-team";
import { TODO_GROUPS, type Todo } from "@/records/todos";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { TodoRow } from "./todo-row";

interface TodoGroupsProps {
  todos: Todo[];
  /** They are ticked off, so that it doesn't matter any more when they are due. */
  done?: boolean;
  showJob?: boolean;
}

/** To-dos by when they are due. */
export function TodoGroups({ todos, done = false, showJob }: TodoGroupsProps) {
  const theme = useTheme();
  useRowsLeave(todos.length);
  if (done) return <TodoCard todos={todos} showJob={showJob} />;
  const groups = TODO_GROUPS.map((group) => ({ ...group, todos: todos.filter(({ when }) => when === group.key) }));
  return (
    <View style={styles.groups}>
      {groups
        .filter((group) => group.todos.length > 0)
        .map(({ key, label, todos: ofGroup }) => (
          <View key={key} style={styles.group}>
            <Text
              accessibilityRole="header"
              style={[font.footnote, styles.heading, { color: key === "overdue" ? theme.danger : theme.muted }]}
            >
              {`${label}  ${ofGroup.length}`}
            </Text>
            <TodoCard todos={ofGroup} showJob={showJob} />
          </View>
        ))}
    </View>
  );
}

function TodoCard({ todos, showJob }: Pick<TodoGroupsProps, "todos" | "showJob">) {
  const { me } = useTeam();
  return (
    <Section>
      <LongRows
        data={todos}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <TodoRow todo={item} showJob={showJob} me={me} />}
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  groups: { gap: space.xl },
  group: { gap: space.sm },
  heading: { fontWeight: "700", paddingHorizontal: space.xs },
});
