import { useEffect, useEffectEvent, useState } from "react";
import type { Todo } from "@/records/todos";
import { sayError } from "@/screen-kit/dialogs";
import { saveTodo } from "./use-todo";

/** The words of a to-do while they are changed. They are saved when the field or the whole screen is left. */
export function useTodoWords({ id: todoId, text }: Todo) {
  const [typed, setTyped] = useState<string>();

  async function keep(): Promise<void> {
    const words = typed?.trim();
    if (words && words !== text)
      await saveTodo({ todoId, text: words }, (saved) => saved.text === words).catch(sayError);
    // What has been typed since is the next change.
    setTyped((now) => (now === typed ? undefined : now));
  }
  const onLeave = useEffectEvent(keep);
  useEffect(() => () => void onLeave(), []);

  return { value: typed ?? text, onChangeText: setTyped, onBlur: keep, forget: () => setTyped(undefined) };
}
