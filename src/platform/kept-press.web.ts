/** Pixels. Who moves further than this means to scroll or to drag. */
const STILL = 10;

/**
 * What a finger comes down on gets its tap, also when that is pushed away or covered before the finger lifts. On a phone it
 * is so anyway; a browser would give the tap to whatever holds both.
 */
export function keepPresses(): void {
  let press: PointerEvent | undefined;
  const listen = { capture: true };
  window.addEventListener("pointerdown", (event) => (press = event), listen);
  window.addEventListener(
    "click",
    (event) => {
      const { target, clientX, clientY } = press ?? event;
      press = undefined;
      const isStill = Math.hypot(event.clientX - clientX, event.clientY - clientY) < STILL;
      if (target === event.target || !isStill || !(target instanceof Element && target.isConnected)) return;
      event.preventDefault();
      event.stopPropagation();
      target.dispatchEvent(new MouseEvent("click", event));
    },
    listen,
  );
}
