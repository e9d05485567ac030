import { useEffect, useEffectEvent, useState } from "react";
import type { Todo } from "@/records/todos";
import { sayError } from "@/screen-kit/dialogs";
import { saveTodo } from "./use-todo";

/** The words of a to-do while they are changed. They are saved when the field or the whole screen is left. */
export function useTodoWords({ id: todoId, text }: Todo) {
  const [typed, setTyped] = useState<string>();

  async function keep(): Promise<void> {
    const words = typed?.trim();
    const saved = words && words !== text && saveTodo({ todoId, text: words }, (todo) => todo.text === words);
    // What has been typed since is the next change.
    const drop = () => setTyped((now) => (now === typed ? undefined : now));
    // What couldn't be saved stays, to be sent when the field is left again.
    await Promise.resolve(saved).then(drop, sayError);
  }
  const onLeave = useEffectEvent(keep);
  useEffect(() => () => void onLeave(), []);

  return { value: typed ?? text, onChangeText: setTyped, onBlur: keep, forget: () => setTyped(undefined) };
}
