/*
 * Checks that begin, say and stop reach the mocked native module in that order; stopping is seen
 * there as a call of say.
 */
import { callsModule } from "@/testing/phone/calls-module";
import { callVoice } from "./call-voice";

test("a ring is read out whole, and what is being said can be stopped", () => {
  callVoice.begin({ said: "Zovri here. The van is late. Press 1 for got it." });
  callVoice.say("The van is late.");
  callVoice.stop();
  expect(callsModule.say.mock.calls).toEqual([
    ["Zovri here. The van is late. Press 1 for got it."],
    ["The van is late."],
    [""],
  ]);
});
