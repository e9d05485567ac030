import type { Entity, EntityAttributes } from "./entities";

/** The attributes of a line that the app knows by name. Others stand beside them. */
export interface LineAttributes extends EntityAttributes {
  /** The line's place in its job's order. */
  line_order?: number;
}

/** A line of a job, or a part of a line. */
export interface LineItem extends Entity {
  kind: "item";
  attributes?: LineAttributes;
}

/** Tells the lines among a job's items that are still on it. */
export const isLiveLine = (item: Entity): item is LineItem => item.kind === "item" && item.status !== "archived";
