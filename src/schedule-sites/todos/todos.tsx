import { useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { TodoView } from "@/records/todos";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { TodoAddLine } from "./add-line/todo-add-line";
import { TodoGroups } from "./todo-groups";

const NOTHING: Record<TodoView, { title: string; body: string }> = {
  mine: {
    title: "Nothing on your list",
    body: "Add one above, or give someone else one: tap Me to pick who it's for.",
  },
  everyone: { title: "Nobody has anything to do", body: "Add one above and pick who it's for." },
  done: { title: "Nothing ticked off yet", body: "What's ticked shows here, with who did it." },
};

/** The user's own to-dos, everybody's, and what is done. */
export function Todos() {
  const [view, setView] = useState<TodoView>("mine");
  const read = useRpc("todos:list", { view });
  const refresh = useRefresh(read);

  const mine = useRpc("todos:list", { view: "mine" }).data ?? [];
  const options = [
    { key: "mine", label: "Mine", count: mine.filter(({ done }) => !done).length },
    { key: "everyone", label: "Everyone" },
    { key: "done", label: "Done" },
  ] as const;
  return (
    <Page {...refresh}>
      {view !== "done" && <TodoAddLine />}
      <SegmentedControl options={options} value={view} onChange={setView} />
      <Loaded read={read}>
        {(todos) =>
          todos.length ? (
            <TodoGroups key={view} todos={todos} done={view === "done"} />
          ) : (
            <Empty icon="checkbox-outline" {...NOTHING[view]} />
          )
        }
      </Loaded>
    </Page>
  );
}
