import type { TakenPlace } from "@/records/taken-places";

export type Point = readonly [x: number, y: number];

/** The drawing with its border, and how far the plan keeps from that. */
export const PLACE_BOX = { width: 132, height: 96, inset: 6 };

/** A photo's spot on the floor plan as it is drawn, and the far ends of what the camera saw. */
export function drawnPlace(outline: readonly Point[], place: Pick<TakenPlace, "x" | "y" | "yaw" | "fov">) {
  const { width, height, inset } = PLACE_BOX;
  const spot: Point = [place.x, place.y];
  const xs = [...outline, spot].map(([x]) => x);
  const ys = [...outline, spot].map(([, y]) => y);
  const [left, top] = [Math.min(...xs), Math.max(...ys)];
  const [wide, deep] = [Math.max(...xs) - left, top - Math.min(...ys)];
  const scale = Math.min((width - 2 * inset) / Math.max(wide, 1), (height - 2 * inset) / Math.max(deep, 1));

  // The plan's y runs up, the drawing's runs down.
  const draw = ([x, y]: Point): Point => [inset + (x - left) * scale, inset + (top - y) * scale];
  const reach = 0.3 * Math.max(wide, deep);
  const towards = (degrees: number): Point => {
    const angle = (degrees * Math.PI) / 180;
    return draw([place.x + Math.sin(angle) * reach, place.y + Math.cos(angle) * reach]);
  };
  const { yaw, fov } = place;
  return {
    outline: outline.map(draw),
    spot: draw(spot),
    middle: towards(yaw),
    edges: [towards(yaw - fov / 2), towards(yaw + fov / 2)],
  };
}
