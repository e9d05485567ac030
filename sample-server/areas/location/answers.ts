import { addDays, isWeekend, startOfDay } from "date-fns";
import type { LocationPoint, PointsReply, SharingReply, Span } from "../../../src/records/location";
import { listOf, number } from "../../../src/server-calls/call";
import type { locationCalls } from "../../../src/server-calls/location";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { org } from "../orgs/tables";
import { type KeptPoint, points, type Sharing, sharings } from "./tables";

const HOURS_TEXT = "from 7 am to 5 pm, Monday to Friday";

function workHours(day: Date): Span[] {
  return isWeekend(day) ? [] : [{ from: new Date(day).setHours(7), to: new Date(day).setHours(17) }];
}

/** What the phone of whoever asks is told about their sharing. */
function sharingOf({ staff, see, now }: Visit): SharingReply {
  const { deviceId, always = false } = see(sharings, staff._id) ?? {};
  const today = startOfDay(now);
  return {
    sharing: deviceId !== undefined,
    deviceId,
    orgName: see(org, "org")?.name ?? "",
    hoursText: HOURS_TEXT,
    always,
    schedule: { from: today.getTime(), to: addDays(today, 1).getTime(), windows: workHours(today), always },
  };
}

function changeSharing({ staff, see, change }: Visit, summary: string, members: Partial<Sharing>): void {
  const known = see(sharings, staff._id) ?? { _id: staff._id, staffId: staff._id, always: false };
  change({ summary }, ({ add }) => add<Sharing>(sharings, { ...known, ...members }));
}

const isPoint = (value: unknown): value is LocationPoint => {
  const { at, lat, lng, accuracy = 0, speed = 0, ...others } = (value ?? {}) as Record<string, unknown>;
  return [at, lat, lng, accuracy, speed].every(number) && Object.keys(others).length === 0;
};

export const locationAnswers: Answers<typeof locationCalls> = {
  "location:mine": (_args, visit) => sharingOf(visit),
  "location:start": ({ deviceId, device }, visit) => {
    changeSharing(visit, "Started sharing their location", { deviceId, device });
    return sharingOf(visit);
  },
  "location:stop": (_args, visit) =>
    changeSharing(visit, "Stopped sharing their location", { deviceId: undefined, device: undefined }),
  "location:always": ({ always }, visit) =>
    changeSharing(visit, always ? "Shares their location all the time" : "Shares their location at work", { always }),

  /** Where somebody's phone has been. */
  "POST /api/location": async (visit, request) => {
    const body = await request.json();
    if (!listOf(isPoint)(body.points) || body.points.length === 0) throw new Refusal(400, "These are no points.");
    const { deviceId, ...reply } = sharingOf(visit);
    // Another phone of theirs may have taken over, or they stopped sharing elsewhere.
    if (deviceId !== body.deviceId) return Response.json({ ...reply, sharing: false } satisfies PointsReply);
    const { staff, quietly } = visit;
    quietly(({ add }) => {
      for (const point of body.points) add<KeptPoint>(points, { ...point, staffId: staff._id });
    });
    return Response.json(reply satisfies PointsReply);
  },
};
