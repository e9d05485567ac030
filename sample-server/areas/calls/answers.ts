/*
 * Puts together the answers about calls: rings on or off for a phone, the history of rings up to a
 * limit, and those of the ring settings and the phones' addresses.
 */
import type { callsCalls } from "../../../src/server-calls/calls";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { phoneAddresses } from "./phones";
import { ringSettingsAnswers } from "./ring-settings";
import { ringsOf } from "./rings";
import { phones } from "./tables";

function setRings({ staff, list, quietly }: Visit, token: string, rings: boolean): void {
  // The phone has to belong to whoever asks. Another's token finds nothing and gets the same 422
  // as an unknown one.
  const [phone] = list(phones, { _id: token, staffId: staff._id });
  if (!phone) throw new Refusal(422, "Zovri doesn't know this phone.");
  quietly(({ patch }) => patch(phones, token, { rings }));
}

export const callsAnswers: Answers<typeof callsCalls> = {
  "calls:registerDevice": ({ token }, visit) => setRings(visit, token, true),
  "calls:forgetDevice": ({ token }, visit) => setRings(visit, token, false),
  "calls:history": ({ limit }, visit) => ringsOf(visit).slice(0, limit),

  ...ringSettingsAnswers,
  ...phoneAddresses,
};
