import type { CrewList, SharingReply, SharingStatus, TrailStop } from "@/records/location";
import { answers, flag, mutation, optional, query, text } from "./call";

export const locationCalls = {
  "location:mine": query({}, answers<SharingStatus>()),
  /** Where the user was today. */
  "location:trail": query({}, answers<{ stops: TrailStop[] }>()),
  /** For those who lead the business. */
  "location:crew": query({}, answers<CrewList>()),
  /** From now on the user's location comes from this phone, and from no other. */
  "location:start": mutation(
    { device: optional(text), deviceId: text },
    answers<Pick<SharingReply, "orgName" | "hoursText" | "always" | "schedule">>(),
  ),
  "location:stop": mutation({}),
  "location:always": mutation({ always: flag }),
  /** Deletes every point that is kept of the user. */
  "location:forget": mutation({}),
};
