import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { hoursText } from "./opening-hours";
import type { GoodsLift, LoadingDock } from "./venue-site";

/** "2.8 m", to the centimetre. */
export const metres = (mm: number): string => `${inDigits(mm / 1000, 2)} m`;

/** "5,000 kg". */
export const kilograms = (kg: number): string => `${kg.toLocaleString("en-AU")} kg`;

const FORKLIFT_WORDS = { no: "no forklift", yes: "forklift there", on_request: "forklift if you ask" };
const TROLLEY_WORDS = { bring_own: "bring your own trolleys", provided: "trolleys there" };

/** The limits of a dock and what is there: "2.8 m high max, Mon–Fri 06:00–14:00"; empty when nothing is known. */
export function dockText(dock: LoadingDock): string {
  return joined(
    [
      dock.max_height_mm && `${metres(dock.max_height_mm)} high max`,
      dock.max_length_mm && `vehicles up to ${metres(dock.max_length_mm)} long`,
      dock.max_gross_kg && `${kilograms(dock.max_gross_kg)} max`,
      hoursText(dock.hours),
      dock.max_stay_min && `${dock.max_stay_min} min in the dock`,
      dock.tail_lift_needed && "tail lift needed",
      dock.forklift && FORKLIFT_WORDS[dock.forklift],
      dock.trolleys && TROLLEY_WORDS[dock.trolleys],
      dock.verify && "check these sizes",
    ],
    ", ",
  );
}

/** The sizes of a lift and who runs it: "door 1.2 m wide × 2.1 m high, 2,000 kg"; empty when nothing is known. */
export function liftText(lift: GoodsLift): string {
  const { door_width_mm: wide, door_height_mm: high } = lift;
  const door = joined([wide && `${metres(wide)} wide`, high && `${metres(high)} high`], " × ");
  const car = [lift.car_width_mm, lift.car_depth_mm, lift.car_height_mm];
  const inside = joined(
    car.map((side) => side && metres(side)),
    " × ",
  );
  const locked = hoursText(lift.locked);
  return joined(
    [
      door && `door ${door}`,
      inside && `inside ${inside}`,
      lift.capacity_kg && kilograms(lift.capacity_kg),
      lift.operated_by && `run by ${lift.operated_by}`,
      locked && `not used ${locked}`,
      lift.verify && "check these sizes",
    ],
    ", ",
  );
}
