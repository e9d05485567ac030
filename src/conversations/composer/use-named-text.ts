import { useRef } from "react";
import type { TextInput } from "react-native";
import { keepNamesWhole } from "@/screen-kit/people/name-pills";
import { useKept } from "@/screen-kit/saving/use-kept";

interface Typed<Named> {
  text: string;
  /** What was picked, by its name in the text. */
  picks: Readonly<Record<string, Named>>;
  caret: number;
  /** The caret was moved with the text, and the box has to be told. */
  isMoved: boolean;
}

const NOTHING = { text: "", picks: {}, caret: 0, isMoved: false };

type SelectionEvent = { nativeEvent: { selection: { start: number; end: number } } };

/**
 * What somebody types where names can be picked: a name that is cut into goes whole. `box` is for the `WriteBar`.
 * `change` is for what we write ourselves; the caret keeps its place before what follows it. All of it is still there for
 * whoever leaves the `place` and comes back.
 */
export function useNamedText<Named>(place: string) {
  const [{ text, picks, caret, isMoved }, keep] = useKept<Typed<Named>>(`words ${place}`, NOTHING);
  const names = Object.keys(picks);
  const input = useRef<TextInput>(null);
  // While a message is on its way, its picks stay: it may come back.
  const set = (turn: (now: Typed<Named>) => Typed<Named>) =>
    keep((now) => {
      const next = turn(now);
      return next.text || Object.keys(next.picks).length > 0 ? next : NOTHING;
    });

  const write = (written: string, to: number, picked: Typed<Named>["picks"] = {}) =>
    set((now) => ({ text: written, picks: { ...now.picks, ...picked }, caret: to, isMoved: true }));

  const change = (turn: (now: string) => string) =>
    set((now) => {
      const changed = turn(now.text);
      if (changed === now.text) return now;
      return { ...now, text: changed, caret: Math.max(0, now.caret + changed.length - now.text.length), isMoved: true };
    });

  function type(typed: string) {
    const kept = keepNamesWhole(text, typed, names);
    if (kept.caret !== undefined) write(kept.text, kept.caret);
    else set(() => ({ text: typed, picks, caret: Math.max(0, caret + typed.length - text.length), isMoved: false }));
  }

  return {
    text,
    picks,
    caret,
    write,
    change,
    /** For a tap beside the box, which in a browser takes the caret away. */
    typeOn: () => input.current?.focus(),
    /** A message has gone out: only those picks count on that stand in what was typed meanwhile. */
    forgetPicks: () =>
      set((now) => {
        const standing = Object.entries(now.picks).filter(([name]) => now.text.includes(`@${name}`));
        return { ...now, picks: Object.fromEntries(standing) };
      }),
    box: {
      ref: input,
      value: text,
      names,
      onChangeText: type,
      selection: isMoved ? { start: caret, end: caret } : undefined,
      onSelectionChange: ({ nativeEvent }: SelectionEvent) =>
        set((now) => ({ ...now, caret: nativeEvent.selection.end, isMoved: false })),
    },
  };
}
