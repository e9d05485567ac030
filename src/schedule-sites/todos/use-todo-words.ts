import { useEffect, useEffectEvent, useRef, useState } from "react";
import { nothingIfRefused } from "@/app-frame/api-error";
import { addClearingStep } from "@/app-frame/session";
import type { Todo } from "@/records/todos";
import { sayError } from "@/screen-kit/dialogs";
import { mayReplace } from "@/screen-kit/may-replace";
import { readTodo, saveTodo } from "./use-todo";

interface UnsavedWords {
  words: string;
  /** What the user has seen there, or sent. */
  known: string[];
}

/** By to-do. Whoever leaves one before its words are saved finds them there again. */
const unsaved = new Map<string, UnsavedWords>();
addClearingStep(async () => unsaved.clear());

/** The words of a to-do while they are changed. They are saved when the field or the whole screen is left. */
export function useTodoWords({ id: todoId, text }: Todo) {
  const [left] = useState(() => unsaved.get(todoId));
  // What a colleague has written since isn't replaced unseen.
  const [typed, setTyped] = useState(left?.known.includes(text) ? left.words : undefined);
  const known = useRef(left?.known ?? []);
  const sending = useRef<string>(undefined);

  function change(words: string) {
    if (typed === undefined) known.current.push(text);
    setTyped(words);
  }

  async function keep(): Promise<void> {
    const words = typed?.trim();
    // Leaving the screen leaves the field first.
    if (words && words === sending.current) return;
    const change = words && words !== text ? { words, known: known.current } : undefined;
    if (change) unsaved.set(todoId, change);
    else unsaved.delete(todoId);
    const drop = (isSaved = true) => {
      if (!isSaved) return;
      // What has been typed since is the next change.
      setTyped((now) => (now === typed ? undefined : now));
      if (unsaved.get(todoId) === change) unsaved.delete(todoId);
    };
    sending.current = change?.words;
    // What couldn't be saved stays, to be sent when the field is left again.
    await Promise.resolve(change && replaceWords(todoId, change)).then(drop, sayError);
    if (sending.current === change?.words) sending.current = undefined;
  }
  const onLeave = useEffectEvent(keep);
  useEffect(() => () => void onLeave(), []);

  return { value: typed ?? text, onChangeText: change, onBlur: keep, forget: () => setTyped(undefined) };
}

/** False when the words that somebody else has written meanwhile are to stay for now. */
async function replaceWords(todoId: string, { words, known }: UnsavedWords): Promise<boolean> {
  const todo = await readTodo(todoId).catch(nothingIfRefused);
  // The server tidies what was sent.
  const isKnown = !todo || [todo.text, todo.typed].some((one) => one && known.includes(one));
  const isMeant = isKnown || (await mayReplace(todo.text, [...known, words]));
  if (todo) known.push(todo.text);
  if (!isMeant) return false;
  known.push(words);
  await saveTodo({ todoId, text: words }, (now) => now.text === words);
  return true;
}
