/*
 * Keeps the sample floors: for each zone its plan, the things set out on it and its marked spots.
 * `floors` builds its rows from a function, with `room` and `dinnerTables` supplying the regular
 * parts. One large hall is set out for a job, and a small one stands empty with an unsaved plan.
 */
import type { FloorPlan, Placement } from "../../../src/records/floor-plans";
import type { FurniturePiece } from "../../../src/records/furniture";
import { type Row, table } from "../../engine/table";

/** A thing on a floor: furniture, or one of the business's products. */
export interface Thing extends Pick<Placement, "id" | "x" | "y" | "z" | "rotZ" | "productId"> {
  /**
   * In this sample a thing has either a piece or a `productId`, not both.
   */
  piece?: FurniturePiece;
  /** The event that it is set out for. */
  jobId?: string;
}

/** The floor of a zone, under the zone's id. */
export interface StoredFloor extends Row, Pick<FloorPlan, "plan" | "saved"> {
  things: Thing[];
  spots: Placement[];
}

/**
 * The corners run round from the origin, and the first isn't repeated at the end.
 */
const room = (width: number, depth: number, height: number): FloorPlan["plan"] => ({
  outline: [
    [0, 0],
    [width, 0],
    [width, depth],
    [0, depth],
  ],
  height,
});

/**
 * The palm is the one thing in the large hall without it, as it isn't set out for an event.
 */
const jobId = "job-1043";

/** Round tables in rows of six. */
const dinnerTables = Array.from({ length: 18 }, (_, n): Thing => {
  const piece = { kind: "table-round", label: `Table ${n + 1}`, seats: 10 };
  // Table 8 has n = 7, so it stands second in the second row: x = 6 + 5.25 × 1 = 11.25 and y = 10
  // + 5.5 × 1 = 15.5.
  return { id: `table-${n + 1}`, x: 6 + 5.25 * (n % 6), y: 10 + 5.5 * Math.floor(n / 6), piece, jobId };
});

export const floors = table<StoredFloor>("floor", () => [
  {
    _id: "zone-hall-a",
    plan: room(42.4, 28.15, 9.5),
    saved: true,
    things: [
      { id: "stage", x: 15, y: 1.2, piece: { kind: "stage-deck", label: "Main stage, 12 × 4.8 m" }, jobId },
      { id: "lectern", x: 17.456, y: 2, z: 0.6, rotZ: 15, piece: { kind: "lectern" }, jobId },
      { id: "banner", x: 14, y: 1.8, z: 0.6, productId: "product-pull-up", jobId },
      { id: "counter", x: 39, y: 24, rotZ: 90, productId: "product-counter", jobId },
      ...dinnerTables,
      { id: "palm", x: 1, y: 1, piece: { kind: "palm" } },
    ],
    spots: [
      {
        id: "spot-header",
        label: "Header over the roller door",
        x: 21,
        y: 0,
        z: 4.2,
        spot: { kind: "flat", width_mm: 6000, height_mm: 1200, usual: "The event's name and sponsors" },
      },
      {
        id: "spot-pole",
        label: "Pole by the registration desk",
        x: 36,
        y: 20,
        productId: "product-fence",
        spot: { kind: "wrap", around: "square", width_mm: 600, height_mm: 2400 },
      },
    ],
  },
  {
    _id: "zone-hall-b",
    plan: room(7.5, 4.25, 3),
    saved: false,
    things: [],
    spots: [{ id: "spot-glass", label: "Glass doors", x: 0, y: 2, spot: { width_mm: 1800, height_mm: 2100 } }],
  },
]);
