import { useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { useLiesOverApp } from "./over-the-app";
import type { OverlayProps } from "./overlay-props";

const STYLE = `
.overlay {
  position: fixed; inset: 0; width: 100%; height: 100%; max-width: none; max-height: none; margin: 0; padding: 0;
  border: 0; background: none; flex-direction: column; overflow: hidden; animation: overlay-in 0.2s ease-out;
}
.overlay[open] { display: flex; }
.overlay::backdrop { background: none; }
.overlay.fade { animation-name: overlay-fade; }
@keyframes overlay-in { from { transform: translateY(100%); } }
@keyframes overlay-fade { from { opacity: 0; } }`;

/**
 * A layer over the whole app, with nothing of its own but its children. A modal dialog keeps the focus, and the one
 * that opened last lies on top, alerts included. Escape, the browser's back button and a screen that comes in front
 * from outside call `onClose`.
 */
export function Overlay({ onClose, fade = false, children }: OverlayProps) {
  const layer = useRef<HTMLDialogElement>(null);
  const [isOpen, setIsOpen] = useState(false);
  const close = useEffectEvent(onClose);
  useLiesOverApp(onClose);

  useLayoutEffect(() => {
    const dialog = layer.current;
    if (!dialog) return;
    const unmounted = new AbortController();
    const { signal } = unmounted;
    const closeOurselves = (event: Event) => {
      event.preventDefault();
      close();
    };
    dialog.addEventListener("cancel", closeOurselves, { signal });
    // Not every browser can be kept from closing it.
    dialog.addEventListener("close", () => close(), { signal });
    window.navigation?.addEventListener(
      "navigate",
      (event) => event.navigationType === "traverse" && event.cancelable && closeOurselves(event),
      { signal },
    );
    dialog.showModal();
    // The children come once the dialog shows: a hidden field couldn't take the focus.
    setIsOpen(true);
    return () => {
      unmounted.abort();
      dialog.close();
    };
  }, []);

  return (
    <dialog ref={layer} className={fade ? "overlay fade" : "overlay"}>
      <style href="overlay" precedence="default">
        {STYLE}
      </style>
      {isOpen && children}
    </dialog>
  );
}
