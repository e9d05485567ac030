import { pendingRingEvents, tellRingEvent } from "@/testing/phone/calls-module";
import { sampleBusiness } from "@/testing/sample-business";
import { phones } from "../../sample-server/areas/calls/tables";
import { callsNative, forgetForCalls, onRingEvent, refreshCalls, registerForCalls, reportRing } from "./call-ringing";
import { registerThisPhone } from "./push-registration";
import { deleteItemAsync } from "./secure-store";

const business = sampleBusiness();
const ringingPhones = () => business.server.store.list(phones, { rings: true });

beforeEach(async () => {
  await deleteItemAsync("zovri.pushToken");
  await deleteItemAsync("zovri.callToken");
  await business.signIn("office");
});

test("a phone rings only after it was turned on for that, until it is forgotten", async () => {
  expect(callsNative).not.toBeNull();
  expect(await registerForCalls()).toBe(false);
  await registerThisPhone();
  await refreshCalls();
  expect(business.calls("calls:registerDevice")).toEqual([]);

  expect(await registerForCalls()).toBe(true);
  expect(business.calls("calls:registerDevice")).toEqual([
    {
      token: "push-token-1",
      platform: "android",
      apnsEnv: "production",
      deviceName: "Dan's phone",
      appVersion: "1.4.0 (87)",
    },
  ]);
  expect(ringingPhones()).toHaveLength(1);
  await refreshCalls();
  expect(business.calls("calls:registerDevice")).toHaveLength(2);

  await forgetForCalls();
  await refreshCalls();
  expect(ringingPhones()).toEqual([]);
  expect(business.calls("calls:registerDevice")).toHaveLength(2);
});

test("the first listener hears what happened before it listened, then what follows", () => {
  pendingRingEvents.push({ type: "missed" }, { type: "answered" });
  const heard: string[] = [];
  const stop = onRingEvent(({ type }) => heard.push(type));
  tellRingEvent({ type: "ended" });
  stop();
  tellRingEvent({ type: "remind" });
  expect(heard).toEqual(["missed", "answered", "ended"]);
});

test.each([
  [undefined, "https://zovri.example/api/calls/ring"],
  ["https://rings.example/r/1", "https://rings.example/r/1"],
  ["https://zovri.example/r/1", "https://zovri.example/r/1"],
  ["http://rings.example/r/1", "https://zovri.example/api/calls/ring"],
  ["http://zovri.example/r/1", "https://zovri.example/api/calls/ring"],
  ["javascript:alert(1)", "https://zovri.example/api/calls/ring"],
  ["/r/1", "https://zovri.example/api/calls/ring"],
])("the answer to a ring that reports to %s goes to %s, without the sign-in", async (report, address) => {
  const send = jest.spyOn(globalThis, "fetch").mockRejectedValueOnce(new TypeError("No signal"));
  const ring = { id: "ring-1", secret: "s3cret", report, title: "", said: "" };
  expect(await reportRing(ring, "got_it")).toBe(false);
  expect(send).toHaveBeenCalledTimes(1);
  const [sentTo, request] = send.mock.calls[0] ?? [];
  expect(sentTo).toBe(address);
  expect(request?.headers).toEqual({ "content-type": "application/json" });
  expect(JSON.parse(String(request?.body))).toEqual({
    ringId: "ring-1",
    secret: "s3cret",
    event: "action",
    action: "got_it",
  });
});
