import type { SharingReply } from "@/records/location";
import { answers, flag, mutation, optional, query, text } from "./call";

export const locationCalls = {
  "location:mine": query({}, answers<SharingReply>()),
  /** From now on the user's location comes from this phone, and from no other. */
  "location:start": mutation(
    { device: optional(text), deviceId: text },
    answers<Pick<SharingReply, "orgName" | "hoursText" | "always" | "schedule">>(),
  ),
  "location:stop": mutation({}),
  "location:always": mutation({ always: flag }),
};
