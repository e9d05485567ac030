import { useEffect, useEffectEvent, useState } from "react";
import { addClearingStep } from "@/app-frame/session";
import type { Todo } from "@/records/todos";
import { sayError } from "@/screen-kit/dialogs";
import { saveTodo } from "./use-todo";

interface UnsavedWords {
  words: string;
  /** What they were to replace. */
  over: string;
}

/** By to-do. Whoever leaves one before its words are saved finds them there again. */
const unsaved = new Map<string, UnsavedWords>();
addClearingStep(async () => unsaved.clear());

/** The words of a to-do while they are changed. They are saved when the field or the whole screen is left. */
export function useTodoWords({ id: todoId, text }: Todo) {
  const [typed, setTyped] = useState(() => {
    const left = unsaved.get(todoId);
    // What a colleague has written since isn't replaced unseen.
    return left?.over === text ? left.words : undefined;
  });

  async function keep(): Promise<void> {
    const words = typed?.trim();
    const change = words && words !== text ? { words, over: text } : undefined;
    if (change) unsaved.set(todoId, change);
    else unsaved.delete(todoId);
    const saved = change && saveTodo({ todoId, text: change.words }, (todo) => todo.text === change.words);
    const drop = () => {
      // What has been typed since is the next change.
      setTyped((now) => (now === typed ? undefined : now));
      if (unsaved.get(todoId) === change) unsaved.delete(todoId);
    };
    // What couldn't be saved stays, to be sent when the field is left again.
    await Promise.resolve(saved).then(drop, sayError);
  }
  const onLeave = useEffectEvent(keep);
  useEffect(() => () => void onLeave(), []);

  return { value: typed ?? text, onChangeText: setTyped, onBlur: keep, forget: () => setTyped(undefined) };
}
