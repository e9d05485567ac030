import { useState } from "react";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Todo } from "@/records/todos";
import type { ArgsOf } from "@/server-calls/all-calls";

/** One to-do, open or ticked off, as `Loaded` takes it: null once it is gone. */
export function useTodo(id: string) {
  const open = useRpc("todos:list", { view: "everyone" });
  const done = useRpc("todos:list", { view: "done" });
  const [last, setLast] = useState<Todo>();
  const found = [...(open.data ?? []), ...(done.data ?? [])].find((todo) => todo.id === id);
  if (found && found !== last) setLast(found);

  // Ticked, it leaves one list before the other has it.
  const isMoving = open.isFetching || done.isFetching;
  const areBothRead = open.data && done.data;
  return {
    data: found ?? (isMoving ? last : areBothRead && null),
    error: open.error ?? done.error,
    refetch: () => Promise.all([open.refetch(), done.refetch()]),
  };
}

/** As the server has it now, open or ticked off. */
export async function readTodo(id: string): Promise<Todo | undefined> {
  const lists = await Promise.all([
    readNow("todos:list", { view: "everyone" }),
    readNow("todos:list", { view: "done" }),
  ]);
  return lists.flat().find((todo) => todo.id === id);
}

/** Changes one thing about a to-do. When only the answer got lost, `isIn` finds the change in what the server has. */
export const saveTodo = (change: ArgsOf<"todos:update">, isIn: (todo: Todo) => boolean): Promise<unknown> =>
  save("todos:update", change).catch(
    didItLand(async () => {
      const todo = await readTodo(change.todoId);
      // The server may tidy the words, so only a match tells something.
      return (todo && isIn(todo)) || undefined;
    }),
  );
