/*
 * Answers the calls with which people share where their phone is, look back on it and stop, and
 * those with which the leads see the crew. One sharing row for each person holds the phone that
 * shares; sharingOf turns it into the reply, and changeSharing writes it anew. A phone that posts
 * points is heard only while its deviceId is the one in that row, so location:start must come
 * first, and a start on another phone shuts out the earlier one.
 */
import type { LocationPoint, PointsReply, SharingReply } from "../../../src/records/location";
import { listOf, number } from "../../../src/server-calls/call";
import type { locationCalls } from "../../../src/server-calls/location";
import { anyone } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { staff } from "../orgs/staff";
import { org } from "../orgs/tables";
import type { KeptPoint, Sharing } from "./rows";
import { scheduleOf } from "./schedule";
import { points, sharings } from "./tables";
import { teamMapPage } from "./team-map-page";
import { crewPerson, pointsOf, trailOf } from "./where-people-are";
import { HOURS_TEXT, isInHours } from "./work-hours";

/**
 * Told to the phone as keepDays in location:mine.
 */
const KEEP_DAYS = 30;

/** What the phone of whoever asks is told about their sharing. */
function sharingOf(visit: Visit): SharingReply {
  const { staff, see } = visit;
  // Somebody without a sharing row yet counts as not sharing, with always false.
  const { deviceId, always = false } = see(sharings, staff._id) ?? {};
  return {
    sharing: deviceId !== undefined,
    deviceId,
    orgName: see(org, "org")?.name ?? "",
    hoursText: HOURS_TEXT,
    always,
    schedule: { ...scheduleOf(visit), always },
  };
}

function changeSharing({ staff, see, change }: Visit, summary: string, members: Partial<Sharing>): void {
  // The first change of somebody finds no row, so one is made up here under their staff id. That
  // id is also what see looks up, so it must stay the person's.
  const known = see(sharings, staff._id) ?? { _id: staff._id, staffId: staff._id, always: false };
  // The given members are spread last and win, even when undefined, which is how location:stop
  // clears the phone. Members that aren't given stay as they were, so always outlives a stop and a
  // new start.
  change({ summary }, ({ add }) => add<Sharing>(sharings, { ...known, ...members }));
}

const isPoint = (value: unknown): value is LocationPoint => {
  // Accuracy and speed may be left out, as 0 stands in for them in the check. Any other member
  // lands in others and fails the point, since points are later spread into the stored row just as
  // they came.
  const { at, lat, lng, accuracy = 0, speed = 0, ...others } = (value ?? {}) as Record<string, unknown>;
  return [at, lat, lng, accuracy, speed].every(number) && Object.keys(others).length === 0;
};

export const locationAnswers: Answers<typeof locationCalls> = {
  "location:mine": (_args, visit) => {
    // Sorted oldest first, so the last one gives lastAt, which is undefined when none is kept.
    const mine = pointsOf(visit.staff._id, visit);
    return {
      ...sharingOf(visit),
      device: visit.see(sharings, visit.staff._id)?.device,
      inHoursNow: isInHours(visit.now),
      keepDays: KEEP_DAYS,
      kept: { count: mine.length, lastAt: mine.at(-1)?.at },
    };
  },
  "location:trail": (_args, visit) => ({ stops: trailOf(visit.staff._id, visit) }),
  "location:crew": (_args, visit) => {
    const { owner, admin } = visit.role;
    if (!owner && !admin) throw new Refusal(403, "Only the owners and admins see where everybody is.");
    return {
      people: visit.list(staff).map((person) => crewPerson(person, visit)),
      inHoursNow: isInHours(visit.now),
      hoursText: HOURS_TEXT,
    };
  },
  "location:start": ({ deviceId, device }, visit) => {
    // Clears stoppedAt too, or the crew list would show a time of stopping for somebody who shares
    // again.
    changeSharing(visit, "Started sharing their location", { deviceId, device, stoppedAt: undefined });
    return sharingOf(visit);
  },
  "location:stop": (_args, visit) => {
    // A second stop changes nothing, so stoppedAt keeps the time of the first.
    if (!sharingOf(visit).sharing) return;
    const members = { deviceId: undefined, device: undefined, stoppedAt: visit.now };
    changeSharing(visit, "Stopped sharing their location", members);
  },
  "location:always": ({ always }, visit) =>
    changeSharing(visit, always ? "Shares their location all the time" : "Shares their location at work", { always }),
  "location:forget": (_args, visit) => {
    // Takes only the caller's own points; the sharing row isn't touched, so a phone that shares
    // goes on doing so.
    const mine = pointsOf(visit.staff._id, visit);
    visit.quietly(({ remove }) => {
      for (const { _id } of mine) remove(points, _id);
    });
  },

  "GET /mobile/team-map": anyone((_server, request) => teamMapPage(new URL(request.url).searchParams.get("theme"))),

  /** Where somebody's phone has been. */
  "POST /api/location": async (visit, request) => {
    const body = await request.json();
    // One bad point refuses the whole batch, before anything is stored.
    if (!listOf(isPoint)(body.points) || body.points.length === 0) throw new Refusal(400, "These are no points.");
    // Takes deviceId out of the reply, so that a phone isn't told which other one shares.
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
