import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Loaded } from "@/screen-kit/loaded";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { TodoAddLine } from "./add-line/todo-add-line";
import { TodoGroups } from "./todo-groups";

interface JobTodosProps {
  jobId: string;
  jobName: string;
}

/** Everybody's to-dos on the job, and a line to add one. */
export function JobTodos({ jobId, jobName }: JobTodosProps) {
  const theme = useTheme();
  const read = useRpc("todos:list", { view: "everyone", jobId });
  const count = read.data?.length;
  const overdue = read.data?.filter(({ when, done }) => when === "overdue" && !done).length;
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={[parts.sectionHeading, styles.heading, { color: theme.text }]}>
        {count ? `To-dos  ${count}` : "To-dos"}
        {!!overdue && <Text style={[font.footnote, { color: theme.danger }]}>{`  ${overdue} overdue`}</Text>}
      </Text>
      <Loaded read={read}>{(todos) => todos.length > 0 && <TodoGroups todos={todos} showJob={false} />}</Loaded>
      <TodoAddLine job={{ id: jobId, name: jobName }} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: space.md },
  heading: { paddingHorizontal: space.xs },
});
