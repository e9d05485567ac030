import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import type { Todo } from "@/records/todos";
import { sayError } from "@/screen-kit/dialogs";

/** Ticks a to-do off, or puts it back. It shows at once wherever the to-do does. */
export function tickTodo({ id }: Todo, done: boolean): void {
  const tick = (todos: Todo[]) =>
    todos.map((todo) => (todo.id === id && todo.done !== done ? { ...todo, done, doneBy: undefined } : todo));
  const shows = [shownIn("todos:list", tick), shownIn("todos:range", tick)];
  saveAtOnce("todos:setDone", { todoId: id, done }, { of: id, shows }).catch(sayError);
}
