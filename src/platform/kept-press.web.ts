/** Pixels. Who moves further than this means to scroll or to drag. */
const STILL = 10;

/**
 * What a finger comes down on gets its tap, also when that is pushed away or covered before the finger lifts. On a phone it
 * is so anyway; a browser would give the tap to whatever holds both.
 */
export function keepPresses(): void {
  let press: { on?: EventTarget; x: number; y: number } | undefined;
  // A dialog hides its buttons from the window, but for their place on an event's path.
  const placeOf = (event: MouseEvent) => ({ on: event.composedPath()[0], x: event.clientX, y: event.clientY });
  const listen = { capture: true };
  window.addEventListener("pointerdown", (event) => (press = placeOf(event)), listen);
  window.addEventListener(
    "click",
    (event) => {
      const lifted = placeOf(event);
      const { on, x, y } = press ?? lifted;
      press = undefined;
      const isStill = Math.hypot(lifted.x - x, lifted.y - y) < STILL;
      if (on === lifted.on || !isStill || !(on instanceof Element && on.isConnected)) return;
      event.preventDefault();
      event.stopPropagation();
      on.dispatchEvent(new MouseEvent("click", event));
    },
    listen,
  );
}
