import { useEffect, useState } from "react";

/** Long enough to type on, short enough not to be felt. */
const PAUSE = 250;

/** The typed text as it stood when typing last paused (debounced): for searches that the server answers. */
export function useTypingPause(text: string, pause = PAUSE): string {
  const [settled, setSettled] = useState(text);
  useEffect(() => {
    // Nobody types on after clearing the box.
    const timer = setTimeout(setSettled, text ? pause : 0, text);
    return () => clearTimeout(timer);
  }, [text, pause]);
  return settled;
}
