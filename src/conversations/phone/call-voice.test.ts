import "@/testing/phone/calls-module";
import { callsNative } from "@/app-frame/call-ringing";
import { callVoice } from "./call-voice";

test("a ring is read out whole, and what is being said can be stopped", () => {
  callVoice.begin({ said: "Zovri here. The van is late. Press 1 for got it." });
  expect(callsNative?.say).toHaveBeenLastCalledWith("Zovri here. The van is late. Press 1 for got it.");
  callVoice.say("The van is late.");
  expect(callsNative?.say).toHaveBeenLastCalledWith("The van is late.");
  callVoice.stop();
  expect(callsNative?.stopSpeaking).toHaveBeenCalledTimes(1);
});
