import type { Instant } from "../../../src/records/time";
import { type Row, table } from "../../engine/table";

/** A price that is being worked out, under the id of its line. */
interface PriceAtWork extends Row {
  doneAt: Instant;
}

export const pricesAtWork = table<PriceAtWork>("price-at-work", ({ at }) => [
  // Still at work all day, so that there is always one to look at.
  { _id: "line-1042-10", doneAt: at(1, "09:00") },
]);
