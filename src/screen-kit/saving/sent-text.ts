import { useEffect, useRef } from "react";
import { showAlert } from "@/platform/alert";

/**
 * What stays in the box once `sent` has gone out: the lines that were typed below it meanwhile. A text that was changed
 * stays whole, since what is left of it would make no sense.
 */
export const afterSending =
  (sent: string) =>
  (now: string): string => {
    const went = sent.trimEnd();
    const since = went && now.startsWith(went) ? now.slice(went.length) : undefined;
    return since !== undefined && /^\s*(\n|$)/.test(since) ? since.trimStart() : now;
  };

/** Whether something else stands in the box than what was sent and the lines below it. */
export const isChanged = (sent: string, now: string): boolean =>
  !!sent.trim() && !!now.trim() && afterSending(sent)(now) === now;

/** For a text that was changed before the user has learned that it did go out. */
export const sayFirstWentOut = (sent: string): void =>
  showAlert(
    "The first one did go out",
    `“${sent.trim()}” is sent already. What you've changed since still stands in the box and hasn't been sent.`,
  );

/** What stands in the box when something couldn't be sent: it comes back, before the words that were typed meanwhile. */
export const backInFront = (unsent: string) => (now: string) => [unsent, now].filter((text) => text.trim()).join("\n");

/** For a box that keeps its text until it is saved: takes out what has gone out, or says so where that was changed since. */
export function useTakeOut(text: string, change: (next: string) => void): (sent: string) => void {
  const now = useRef(text);
  useEffect(() => {
    now.current = text;
  });
  return (sent) => {
    if (isChanged(sent, now.current)) sayFirstWentOut(sent);
    else change(afterSending(sent)(now.current));
  };
}
