/*
 * Turns rings on or off for one phone of the person who asks, and notes the change in a summary.
 */
import type { callsCalls } from "../../src/server-calls/calls";
import { type Answers, Refusal } from "../answers";
import { phones } from "../phones";
import type { Visit } from "../store";

function setRings({ staff, list, change }: Visit, token: string, rings: boolean): void {
  // Looked up by token and by staff member, so somebody else's phone is refused like an unknown
  // one.
  const [phone] = list(phones, { _id: token, staffId: staff._id });
  if (!phone) throw new Refusal(422, "Zovri doesn't know this phone.");
  change({ summary: rings ? "Turned on rings" : "Turned off rings" }, ({ patch }) => patch(phones, token, { rings }));
}

export const calls: Answers<typeof callsCalls> = {
  "calls:registerDevice": ({ token }, visit) => setRings(visit, token, true),
  "calls:forgetDevice": ({ token }, visit) => setRings(visit, token, false),
};
