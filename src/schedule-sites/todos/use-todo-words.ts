import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { Todo } from "@/records/todos";
import { sayError } from "@/screen-kit/dialogs";
import { useKept } from "@/screen-kit/saving/use-kept";
import { saveTodo } from "./use-todo";

/** The words, and what they were typed over. */
interface Unsaved {
  words: string;
  over: string;
}

/**
 * The words of a to-do while they are changed. They are saved when the field or the whole screen is left. Whoever leaves
 * before that has worked finds them there again.
 */
export function useTodoWords({ id: todoId, text }: Todo) {
  const [left, setLeft] = useKept<Unsaved | undefined>(`words of to-do ${todoId}`, undefined);
  // What a colleague has written since isn't replaced unseen.
  const [typed, setTyped] = useState(left?.over === text ? left.words : undefined);
  const sending = useRef<string>(undefined);
  /** The to-do is removed. Its screen may close before the next drawing, so the state alone wouldn't tell. */
  const isRemoved = useRef(false);

  async function keep(): Promise<void> {
    if (isRemoved.current) return;
    const words = typed?.trim();
    // Leaving the screen leaves the field first.
    if (words && words === sending.current) return;
    const change = words && words !== text ? { words, over: text } : undefined;
    setLeft(change);
    const drop = () => {
      // What has been typed since is the next change.
      setTyped((now) => (now === typed ? undefined : now));
      setLeft((now) => (now === change ? undefined : now));
    };
    sending.current = change?.words;
    // What couldn't be saved stays, to be sent when the field is left again.
    await Promise.resolve(change && saveTodo({ todoId, text: words }, (now) => now.text === words)).then(
      drop,
      (error) => isRemoved.current || sayError(error),
    );
    if (sending.current === change?.words) sending.current = undefined;
  }
  const onLeave = useEffectEvent(keep);
  useEffect(() => () => void onLeave(), []);

  const forget = () => {
    isRemoved.current = true;
    setLeft(undefined);
  };
  return { value: typed ?? text, onChangeText: setTyped, onBlur: keep, forget };
}
