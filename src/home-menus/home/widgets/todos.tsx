import { View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useTeam } from "@/app-frame/use-team";
import type { Todo } from "@/records/todos";
import { TodoRow } from "@/schedule-sites/todos/todo-row";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { useRest } from "@/screen-kit/page/use-rest";
import type { WidgetSize } from "../home-items";
import { Count, Counts, Under } from "./count";
import { WidgetCard } from "./widget-card";
import { WidgetRows } from "./widget-rows";
import { Quiet, WidgetRead } from "./widget-states";

const open = () => openScreen("/todos");

/** The user's own to-dos, to be ticked on Home. */
export function TodosWidget({ size }: { size: WidgetSize }) {
  const read = useRpc("todos:list", { view: "mine" });
  const { me } = useTeam();
  const isSmall = size === "small";
  return (
    <WidgetCard widget="todos" onOpen={open} fill={isSmall}>
      <WidgetRead read={read}>
        {(todos) =>
          isSmall ? (
            <DueNow todos={todos} />
          ) : todos.length ? (
            <MyTodos todos={todos} me={me} />
          ) : (
            <Quiet words="Nothing on your list." />
          )
        }
      </WidgetRead>
    </WidgetCard>
  );
}

function MyTodos({ todos, me }: { todos: Todo[]; me?: string }) {
  const { cover, rest } = useRest();
  useRowsLeave(todos.length, rest);
  return (
    <View>
      <WidgetRows list={todos} max={5} render={(todo) => <TodoRow key={todo.id} todo={todo} me={me} />} onMore={open} />
      {cover}
    </View>
  );
}

function DueNow({ todos }: { todos: Todo[] }) {
  const overdue = todos.filter(({ when }) => when === "overdue").length;
  const today = todos.filter(({ when }) => when === "today").length;
  return (
    <Counts>
      <Count look="big" label="Due now" count={overdue + today} />
      {overdue > 0 ? (
        <Under tone="danger" words={`${overdue} overdue`} />
      ) : (
        <Under words={`${todos.length} on your list`} />
      )}
    </Counts>
  );
}
