import { useEffect, useRef } from "react";

/** Gives the focus back to the button that led away from a screen: a keyboard goes on from there, not from the top. */
export function useKeptFocus(isInFront: boolean): void {
  const button = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (!isInFront) return;
    // A tab that was pressed has it already.
    if (document.activeElement === document.body) button.current?.focus({ preventScroll: true });
    const note = ({ target }: FocusEvent) => {
      // A field takes the focus by itself, also on the screen that comes up next.
      if (target instanceof HTMLElement && !target.matches("input, textarea")) button.current = target;
    };
    document.addEventListener("focusin", note);
    return () => document.removeEventListener("focusin", note);
  }, [isInFront]);
}
