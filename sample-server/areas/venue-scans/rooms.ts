/*
 * Turns a floor plan, or the zones of a venue, into plain boxes for the 3D page and the AR model.
 * drawnPlace picks the floor from the query and hands it to floorOf, or falls back on zonesOf when
 * there is none. In both, at is the middle of a box, measured in metres from the middle of the
 * floor.
 */
import type { Box } from "../../engine/small-model";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { floors, type StoredFloor, type Thing } from "../floor-plans/tables";

interface NamedBox extends Box {
  name?: string;
  colour?: string;
}

type Records = Pick<Visit, "see" | "list">;

/** What the 3D page draws: a floor with what is set out on it, for one job in its own colour, or a venue's zones. */
export function drawnPlace(wanted: URLSearchParams, records: Records): { title?: string; boxes: NamedBox[] } {
  const [jobId, zoneId, venueId] = ["jobId", "zoneId", "venueId"].map((key) => wanted.get(key) ?? "");
  const shown = [jobId, zoneId, venueId].find(Boolean) ?? "";
  const isSetOut = ({ things }: StoredFloor) => !!jobId && things.some((thing) => thing.jobId === jobId);
  // A named zone settles the floor, and a job beside it then merely colours its things. Without a
  // zone, the first floor that holds something of the job is taken.
  const floor = zoneId ? records.see(floors, zoneId) : records.list(floors).find(isSetOut);
  return {
    title: records.see(entities, shown)?.name,
    boxes: floor ? floorOf(floor, jobId) : zonesOf(venueId ?? "", records),
  };
}

const FLOOR = "var(--floor)";

/** Width, height and depth in metres. */
const SIZES = new Map<string, Box["size"]>([
  ["stage-deck", [12, 0.6, 4.8]],
  ["table-round", [1.8, 0.75, 1.8]],
  ["lectern", [0.6, 1.1, 0.5]],
]);

function floorOf({ plan, things }: StoredFloor, jobId?: string): NamedBox[] {
  const corners = plan?.outline ?? [];
  // The 1 keeps a floor without an outline from getting a width of -Infinity. Size is the largest
  // coordinate, so outlines are taken to start at 0.
  const width = Math.max(...corners.map(([x]) => x), 1);
  const depth = Math.max(...corners.map(([, y]) => y), 1);
  // Moves a corner position to a middle one: a stage-deck at x 2 on a floor 20 wide lands at 2 +
  // (12 - 20) / 2 = -2.
  const standing = ({ x = 0, y = 0, piece, ...thing }: Thing): NamedBox => {
    const size = SIZES.get(piece?.kind ?? "") ?? [1, 1.8, 1];
    return {
      name: size[0] > 5 ? piece?.label : undefined,
      at: [x + (size[0] - width) / 2, y + (size[2] - depth) / 2],
      size,
      colour: jobId && thing.jobId === jobId ? "#e0833a" : undefined,
    };
  };
  return [{ at: [0, 0], size: [width, 0.1, depth], colour: FLOOR }, ...things.map(standing)];
}

function zonesOf(venueId: string, { list }: Records): NamedBox[] {
  const zones = list(entities, { parentId: venueId, kind: "zone" });
  const width = 9;
  const length = zones.length * width;
  // Without zones the floor is left out too, so the page can say that nothing is drawn.
  if (!length) return [];
  return [
    { at: [0, 0], size: [length + 2, 0.1, 12], colour: FLOOR },
    ...zones.map(({ name }, index): NamedBox => {
      // Heights run 2, 5, 4, 3 and then repeat, whatever the zone. With three zones the middles
      // are at -9, 0 and 9, and a metre stays free between neighbours.
      const height = 2 + ((index * 3) % 4);
      return { name, at: [(index + 0.5) * width - length / 2, 0], size: [width - 1, height, 9] };
    }),
  ];
}
