import { useState } from "react";
import { useRpc } from "@/app-frame/use-rpc";
import type { Todo } from "@/records/todos";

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
