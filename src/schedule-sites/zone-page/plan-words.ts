import type { FloorPlan, Placement } from "@/records/floor-plans";
import type { SignSpot } from "@/records/sign-spots";
import { signKindLabel, spotSize } from "@/screen-kit/travel/map-links";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** "3.46 m". */
const metres = (length: number) => `${inDigits(length, 2)} m`;

const span = (places: number[]) => metres(Math.max(...places) - Math.min(...places));

/** "7.5 m × 4.25 m, 3 m to the ceiling (not measured yet)". */
export function roomWords({ plan, saved }: FloorPlan): string | undefined {
  if (!plan?.outline?.length) return undefined;
  const { outline, height } = plan;
  const floor = `${span(outline.map(([x]) => x))} × ${span(outline.map(([, y]) => y))}`;
  const room = joined([floor, height && `${metres(height)} to the ceiling`], ", ");
  return saved ? room : `${room} (not measured yet)`;
}

/** "2 m across, 3.46 m in, 0.6 m up · turned 90°". */
export function placeWords({ x, y, z, rotZ }: Placement): string {
  const across = x != null && `${metres(x)} across`;
  const inward = y != null && `${metres(y)} in`;
  const at = joined([across, inward, z && `${metres(z)} up`], ", ");
  return joined([at, rotZ && `turned ${inDigits(rotZ, 1)}°`]);
}

/** "Flat print · 1800 × 2100 mm · Glass vinyl · The event's name". */
export const spotWords = (spot: SignSpot, productName?: string): string =>
  joined([signKindLabel(spot.kind), spotSize(spot), productName, spot.usual]);
