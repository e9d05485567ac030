import type { RingCard } from "@/records/ring";
import { callsModule, pressOnRing } from "@/testing/phone/calls-module";
import { oneRing } from "./one-ring";

const buttons = [
  { action: "got_it", label: "Got it" },
  { action: "van", label: "Send a van" },
];
const ring: RingCard = {
  id: "one",
  secret: "s",
  title: "No van",
  said: "Zovri here. No van.",
  script: { v: 1, buttons },
};
const other = { ...ring, id: "another" };

let serverHasIt: Promise<boolean>;
const report = jest.fn(() => serverHasIt);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  serverHasIt = Promise.resolve(true);
});

const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const page = () => callsModule.show.mock.lastCall?.[0];

/** A phone that rings, and what has been heard of that. */
function ringingPhone() {
  const rings = oneRing(callsModule, report);
  const heard: string[] = [];
  rings.native.addListener("onRingEvent", (event) => heard.push(event.type === "action" ? event.action : event.type));
  const over = jest.fn();
  rings.ring(ring).then(over);
  return { ...rings, heard, over };
}

type Phone = ReturnType<typeof ringingPhone>;

/** What isn't a button on the page. */
const ELSEWHERE: Record<string, (phone: Phone) => unknown> = {
  "the same ring": (phone) => phone.ring(ring),
  "another ring": (phone) => phone.ring(other),
  "hanging up in the app": ({ native }) => native.hangUp(),
  "an answer in the app": ({ native }) => native.choose("remind"),
};

test.each<[steps: (string | number)[], then: string | undefined, events: string[]]>([
  [[], "one", []],
  [[44], "one", []],
  [[45], undefined, ["missed"]],
  [["decline"], undefined, ["declined"]],
  [["close"], undefined, ["declined"]],
  [["hanging up in the app"], undefined, ["ended"]],
  [["0"], undefined, ["ended", "got_it"]],
  [["1"], undefined, ["ended", "van"]],
  [["the same ring", "another ring"], "one", []],
  [["answer"], "one", ["answered"]],
  [["answer", "answer", "decline", "7", "", 60, "the same ring", "another ring"], "one", ["answered"]],
  [["answer", "close"], undefined, ["answered", "ended"]],
  [["answer", "hanging up in the app"], undefined, ["answered", "ended"]],
  [["answer", "1"], undefined, ["answered", "ended", "van"]],
  [["answer", "an answer in the app"], undefined, ["answered", "ended", "remind"]],
  [["answer", 300], undefined, ["answered", "ended"]],
  [["decline", "another ring"], "another", ["declined", "ringing"]],
])("after %j the ring that is on is %s", async (steps, then, events) => {
  const phone = ringingPhone();
  for (const step of steps) {
    if (typeof step === "number") await wait(step);
    else if (ELSEWHERE[step]) ELSEWHERE[step](phone);
    else pressOnRing(step);
    await wait(0);
  }
  expect(phone.heard).toEqual(["ringing", ...events]);
  expect(phone.native.currentRing()?.id).toBe(then);
  // The phone ends the app's scripts as soon as this is over.
  expect(phone.over).toHaveBeenCalledTimes(then === "one" ? 0 : 1);
});

test("a ring rings, is read out once it is answered, and falls silent when it ends", () => {
  ringingPhone();
  expect(callsModule.ring).toHaveBeenCalledWith("Zovri is calling you", "No van", 45_000);
  expect(callsModule.say).not.toHaveBeenCalled();
  pressOnRing("answer");
  expect(callsModule.stopRinging).toHaveBeenCalled();
  expect(callsModule.say).toHaveBeenLastCalledWith("Zovri here. No van.");
  pressOnRing("close");
  expect(callsModule.say).toHaveBeenLastCalledWith("");
  expect(callsModule.close).toHaveBeenCalled();
});

test("the page says that an answer didn't arrive, and takes it again", async () => {
  serverHasIt = Promise.resolve(false);
  const { heard, over } = ringingPhone();
  pressOnRing("0");
  pressOnRing("1");
  expect(page()).toContain("Telling Zovri…");
  await wait(0);
  expect(page()).toContain("Check your signal and choose it again.");
  expect([heard, over.mock.calls]).toEqual([["ringing", "ended"], []]);

  serverHasIt = Promise.resolve(true);
  pressOnRing("0");
  await wait(0);
  expect(report.mock.calls).toEqual([
    [ring, "got_it"],
    [ring, "got_it"],
  ]);
  expect(heard).toEqual(["ringing", "ended", "got_it"]);
  expect(over).toHaveBeenCalled();
});

test("an answer goes out to its end although the page is closed; the next ring isn't taken for answered", async () => {
  serverHasIt = new Promise((arrive) => setTimeout(arrive, 5_000, true));
  const phone = ringingPhone();
  pressOnRing("0");
  pressOnRing("close");
  await wait(4);
  expect(phone.over).not.toHaveBeenCalled();
  phone.ring(other);
  await wait(1);
  expect(phone.over).toHaveBeenCalled();
  expect(phone.heard).toEqual(["ringing", "ended", "ringing"]);
  expect(phone.native.currentRing()).toBe(other);
});

test("what happens before anybody listens is kept in order, but a call that is over doesn't open any more", async () => {
  const { native, ring: ringNow, forget } = oneRing(callsModule, report);
  ringNow(ring);
  pressOnRing("answer");
  expect(native.takePendingEvents()).toEqual([{ type: "ringing", ring }, { type: "answered" }]);
  pressOnRing("close");
  ringNow(other);
  pressOnRing("answer");
  pressOnRing("close");
  expect(native.takePendingEvents().map(({ type }) => type)).toEqual(["ended", "ringing", "ended"]);
  expect(native.lastRing()).toBe(other);
  forget();
  expect(native.lastRing()).toBeNull();
});

test("a ring gets through although the phone has slept since the last one", () => {
  const { native, ring: ringNow } = ringingPhone();
  pressOnRing("answer");
  jest.setSystemTime(Date.now() + 3_600_000);
  ringNow(other);
  expect(native.currentRing()).toBe(other);
});
