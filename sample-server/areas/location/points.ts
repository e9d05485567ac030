/*
 * Takes in the points that a phone posts and answers with how its owner shares now. The body is
 * checked first, then the phone is held against the one in the sharing row; points of another
 * phone are dropped with the reply sharing: false, which isn't an error.
 */
import type { LocationPoint, PointsReply } from "../../../src/records/location";
import { listOf, number } from "../../../src/server-calls/call";
import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/answers";
import { sharingOf } from "./answers";
import { type KeptPoint, points } from "./tables";

const isPoint = (value: unknown): value is LocationPoint => {
  const { at, lat, lng, accuracy = 0, speed = 0, ...others } = (value ?? {}) as Record<string, unknown>;
  return [at, lat, lng, accuracy, speed].every(number) && Object.keys(others).length === 0;
};

export const locationAddresses: Addresses = {
  "POST /api/location": async (visit, request) => {
    const body = await request.json();
    if (!listOf(isPoint)(body.points) || body.points.length === 0) throw new Refusal(400, "These are no points.");
    const { deviceId, ...reply } = sharingOf(visit);
    // Another phone of theirs may have taken over, or they stopped sharing elsewhere.
    if (deviceId !== body.deviceId) return Response.json({ ...reply, sharing: false } satisfies PointsReply);
    const { staff, change } = visit;
    // The whole batch goes in as one change with one summary, however many points it has.
    change({ summary: "Was on the way" }, ({ add }) => {
      // The staffId comes from the visit and is set after the spread.
      for (const point of body.points) add<KeptPoint>(points, { ...point, staffId: staff._id });
    });
    return Response.json(reply satisfies PointsReply);
  },
};
