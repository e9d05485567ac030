import { useState } from "react";
import { keepNamesWhole } from "@/screen-kit/name-pills";

interface Selection {
  start: number;
  end: number;
}

const at = (caret: number): Selection => ({ start: caret, end: caret });

/**
 * What somebody types where names can be picked: a name that is cut into goes whole. `box` is for the `WriteBar`; the
 * caret is followed, and moved where a change of ours has moved the text.
 */
export function useNamedText(names: readonly string[]) {
  const [text, setText] = useState("");
  const [caret, setCaret] = useState(0);
  const [forced, setForced] = useState<Selection>();

  /** Writes in the place of the user, and puts the caret there. */
  function write(written: string, to?: number) {
    const moved = to ?? written.length;
    setText(written);
    setCaret(moved);
    setForced(at(moved));
  }

  function type(typed: string) {
    const kept = keepNamesWhole(text, typed, names);
    if (kept.caret !== undefined) return write(kept.text, kept.caret);
    setText(kept.text);
    setCaret(Math.max(0, caret + kept.text.length - text.length));
  }

  return {
    text,
    caret,
    write,
    /** For what changes while something else is under way: takes the text as it is then. */
    change: setText,
    box: {
      value: text,
      names,
      onChangeText: type,
      selection: forced,
      onSelectionChange: ({ nativeEvent }: { nativeEvent: { selection: Selection } }) => {
        setCaret(nativeEvent.selection.end);
        setForced(undefined);
      },
    },
  };
}
