import { addDays, isWeekend, startOfDay } from "date-fns";
import type { SharingReply, Span } from "../../../src/records/location";
import type { locationCalls } from "../../../src/server-calls/location";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { org } from "../orgs/tables";
import { type Sharing, sharings } from "./tables";

const HOURS_TEXT = "from 7 am to 5 pm, Monday to Friday";

function workHours(day: Date): Span[] {
  return isWeekend(day) ? [] : [{ from: new Date(day).setHours(7), to: new Date(day).setHours(17) }];
}

/** What the phone of whoever asks is told about their sharing. */
export function sharingOf({ staff, see, now }: Visit): SharingReply {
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

export const location: Answers<typeof locationCalls> = {
  "location:mine": (_args, visit) => sharingOf(visit),
  "location:start": ({ deviceId, device }, visit) => {
    changeSharing(visit, "Started sharing their location", { deviceId, device });
    return sharingOf(visit);
  },
  "location:stop": (_args, visit) =>
    changeSharing(visit, "Stopped sharing their location", { deviceId: undefined, device: undefined }),
  "location:always": ({ always }, visit) =>
    changeSharing(visit, always ? "Shares their location all the time" : "Shares their location at work", { always }),
};
