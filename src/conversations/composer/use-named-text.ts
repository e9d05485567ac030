import { useState } from "react";
import { keepNamesWhole } from "@/screen-kit/name-pills";

interface Typed {
  text: string;
  caret: number;
  /** The caret was moved with the text, and the box has to be told. */
  isMoved: boolean;
}

type SelectionEvent = { nativeEvent: { selection: { start: number; end: number } } };

/**
 * What somebody types where names can be picked: a name that is cut into goes whole. `box` is for the `WriteBar`.
 * `change` is for what we write ourselves; the caret keeps its place before what follows it.
 */
export function useNamedText(names: readonly string[]) {
  const [{ text, caret, isMoved }, set] = useState<Typed>({ text: "", caret: 0, isMoved: false });

  const write = (written: string, to: number) => set({ text: written, caret: to, isMoved: true });

  const change = (turn: (now: string) => string) =>
    set((now) => {
      const changed = turn(now.text);
      if (changed === now.text) return now;
      return { text: changed, caret: Math.max(0, now.caret + changed.length - now.text.length), isMoved: true };
    });

  function type(typed: string) {
    const kept = keepNamesWhole(text, typed, names);
    if (kept.caret !== undefined) write(kept.text, kept.caret);
    else set({ text: typed, caret: Math.max(0, caret + typed.length - text.length), isMoved: false });
  }

  return {
    text,
    caret,
    write,
    change,
    box: {
      value: text,
      names,
      onChangeText: type,
      selection: isMoved ? { start: caret, end: caret } : undefined,
      onSelectionChange: ({ nativeEvent }: SelectionEvent) =>
        set((now) => ({ ...now, caret: nativeEvent.selection.end, isMoved: false })),
    },
  };
}
