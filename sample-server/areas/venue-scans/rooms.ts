import type { Box } from "../../engine/small-model";
import type { Visit } from "../../engine/store";
import { entities, liveLinesOf } from "../entities/tables";

export interface NamedBox extends Box {
  name?: string;
  colour?: string;
}

type Records = Pick<Visit, "see" | "list">;

/** What the 3D page draws: a job's setup, a zone, or a venue with its zones side by side. */
export function drawnPlace(wanted: URLSearchParams, records: Records): { title?: string; boxes: NamedBox[] } {
  const [job, zone, venue] = ["jobId", "zoneId", "venueId"].map((key) => {
    const id = wanted.get(key);
    return id ? records.see(entities, id) : undefined;
  });
  if (job) return { title: job.name, boxes: [...ROOM, ...setUp(job._id, records)] };
  if (zone) return { title: zone.name, boxes: ROOM };
  return { title: venue?.name, boxes: venue ? besideEachOther(venue._id, records) : [] };
}

const FLOOR = "var(--floor)";

const ROOM: NamedBox[] = [
  { at: [0, 0], size: [14, 0.1, 10], colour: FLOOR },
  { name: "Stage", at: [0, -3.8], size: [7, 0.8, 2.4] },
  { name: "Bar", at: [-6, 1], size: [1.2, 1.1, 4.5] },
];

/** The job's first lines, each on a panel. */
const setUp = (jobId: string, { list }: Records): NamedBox[] =>
  liveLinesOf(jobId, { list })
    .slice(0, 4)
    .map((_line, index) => ({ at: [index * 2.6 - 2.6, 2.5], size: [1.8, 2.2, 0.15], colour: "#e0833a" }));

function besideEachOther(venueId: string, { list }: Records): NamedBox[] {
  const zones = list(entities, { parentId: venueId, kind: "zone" });
  const width = 9;
  const length = zones.length * width;
  if (!length) return [];
  return [
    { at: [0, 0], size: [length + 2, 0.1, 12], colour: FLOOR },
    ...zones.map(({ name }, index): NamedBox => {
      const height = 2 + ((index * 3) % 4);
      return { name, at: [(index + 0.5) * width - length / 2, 0], size: [width - 1, height, 9] };
    }),
  ];
}
