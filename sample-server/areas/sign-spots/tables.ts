import type { SignSpot } from "../../../src/records/sign-spots";
import { table } from "../../engine/table";

/** Where lines go at their venue. */
export const signSpots = table<SignSpot & { _id: string; lineId: string }>("sign-spot", () => [
  {
    _id: "spot-door",
    lineId: "line-1042-1",
    name: "Above the street door",
    kind: "panel",
    width_mm: 4200,
    height_mm: 600,
    standsAs: "Fascia, 4.2 m",
  },
]);
