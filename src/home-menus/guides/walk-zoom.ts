import type { WalkBeat } from "@/records/guides";

const held = (value: number) => Math.min(0.75, Math.max(0.25, value));

/** How far a picture drawn twice as large is moved, so that a box on it comes to the middle; it always fills the frame. */
export function zoomedOn([x, y, w, h]: NonNullable<WalkBeat["box"]>, width: number, height: number) {
  const shift = (centre: number, length: number) => -2 * (held(centre) - 0.5) * length || 0;
  return [{ translateX: shift(x + w / 2, width) }, { translateY: shift(y + h / 2, height) }, { scale: 2 }];
}
