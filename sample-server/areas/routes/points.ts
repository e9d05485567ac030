import type { Process } from "../../../src/records/processes";

/** What a line passes in its making, in this order. */
const POINTS = ["print_file", "approved", "printed", "made", "done"] as const;
export type Point = (typeof POINTS)[number];

/** The point that a line comes to once its steps of such a process are done. */
export function pointAfter({ type = "", prints }: Pick<Process, "type" | "prints">): Point {
  if (type === "design" || type === "artwork") return "print_file";
  if (type === "print_file") return "approved";
  if (type === "delivery" || type === "install") return "done";
  return prints ? "printed" : "made";
}

/** Whether steps of such a process are behind a line that has come to a point. */
export const isBehind = (process: Pick<Process, "type" | "prints">, point: Point): boolean =>
  POINTS.indexOf(pointAfter(process)) <= POINTS.indexOf(point);

/** The stage of a line that is done without anybody putting it up or bringing it: the customer has collected it. */
export const PICKED_UP = "picked_up";
