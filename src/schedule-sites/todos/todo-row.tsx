import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Todo } from "@/records/todos";
import { FlowingText } from "@/screen-kit/flowing-text";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { TickMark } from "@/screen-kit/tick-mark";
import { useAction } from "@/screen-kit/use-action";
import { useToday } from "@/screen-kit/use-now";
import { canUntidy, metaPieces } from "./todo-words";
import { useTick } from "./use-tick";
import { readTodo } from "./use-todo";

interface TodoRowProps {
  todo: Todo;
  showJob?: boolean;
  /** The signed-in user's id, once it is known. */
  me?: string;
}

/** One to-do: a circle to tick it off, and its words, which open it. */
export function TodoRow({ todo, showJob = true, me }: TodoRowProps) {
  const { id, text, done, when } = todo;
  const theme = useTheme();
  const tick = useTick();
  const meta = metaPieces(todo, { showJob, me, now: useToday() });
  const isOverdue = when === "overdue" && !done;
  return (
    <View style={styles.row}>
      <TapArea
        accessibilityRole="checkbox"
        accessibilityLabel={`${done ? "Put back" : "Tick off"}: ${text}`}
        aria-checked={done}
        hitSlop={0}
        onPress={() => tick(todo, !done)}
        style={styles.circle}
      >
        <TickMark on={done} size={CIRCLE} color={done ? theme.success : isOverdue ? theme.danger : theme.faint} />
      </TapArea>
      <View style={styles.beside}>
        <TapArea
          accessibilityLabel={[text, ...meta].join(", ")}
          hitSlop={0}
          onPress={() => openScreen("/todo", { id })}
          style={styles.words}
        >
          <Text style={[font.body, done ? [styles.done, { color: theme.muted }] : { color: theme.text }]}>{text}</Text>
          {meta.length > 0 && (
            <FlowingText numberOfLines={1} style={[font.footnote, { color: isOverdue ? theme.danger : theme.muted }]}>
              {meta.join(" · ")}
            </FlowingText>
          )}
        </TapArea>
        <TidiedNote todo={todo} me={me} />
      </View>
    </View>
  );
}

/** Says that the server has changed the words, to the one who typed them. */
function TidiedNote({ todo, me }: Pick<TodoRowProps, "todo" | "me">) {
  const { muted } = useTheme();
  // Once it is there it stays, so that it never goes from under the finger.
  const [now] = useState(Date.now);
  const { run: untidy, busy } = useAction(() =>
    save("todos:untidy", { todoId: todo.id }).catch(
      didItLand(async () => (await readTodo(todo.id))?.text === todo.typed),
    ),
  );
  if (!canUntidy(todo, me, now)) return null;
  return (
    <View style={styles.tidied}>
      <Text style={[font.footnote, { color: muted }]}>Tidied ·</Text>
      <TextAction
        label="Undo"
        accessibilityLabel={`Undo the tidy, back to “${todo.typed}”`}
        busy={busy}
        onPress={untidy}
      />
    </View>
  );
}

const CIRCLE = 24;

const styles = StyleSheet.create({
  row: { flexDirection: "row", minHeight: parts.row.minHeight },
  circle: { paddingLeft: space.lg, paddingRight: space.md, paddingVertical: parts.row.paddingVertical },
  beside: { flex: 1, justifyContent: "center" },
  words: { paddingVertical: parts.row.paddingVertical, paddingRight: space.lg, gap: 1 },
  done: { textDecorationLine: "line-through" },
  tidied: { flexDirection: "row", alignItems: "center", gap: space.xs, paddingBottom: parts.row.paddingVertical },
});
