import { notificationAsync } from "expo-haptics";
import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
// biome-ignore lint/correctness/useReactNativePlatformComponents: the phones are Android phones
import { Linking, PermissionsAndroid } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { isKeptAwake } from "@/testing/phone/keep-awake";
import { webPages } from "@/testing/phone/web-view";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

const { GRANTED, DENIED, NEVER_ASK_AGAIN } = PermissionsAndroid.RESULTS;
const asked = jest.spyOn(PermissionsAndroid, "request");
const allowed = jest.spyOn(PermissionsAndroid, "check");

beforeEach(() => {
  asked.mockReset().mockResolvedValue(GRANTED);
  allowed.mockReset().mockResolvedValue(false);
});

/** Calls from another screen, as people do. */
async function call(ask?: string) {
  await business.signIn("office");
  const app = await open("/talk-settings");
  act(() => openScreen("/call-zovri", { ask }));
  await settle();
  return app;
}

function callPage() {
  const [page] = webPages;
  if (!page) throw new Error("The call page isn't on the screen.");
  const say = async (message: unknown, from?: string) => {
    await page.say(typeof message === "string" ? message : JSON.stringify(message), from);
    await settle();
  };
  return { page, say, heard: () => page.heard.map((text) => JSON.parse(text)) };
}

test("a call starts with the question, gets the sign-in when it is ready and a new one when it asks", async () => {
  await call("What's on at A & B?");
  const { page, say, heard } = callPage();
  expect(screen.getByText("Calling…")).toBeVisible();
  const { origin, pathname, searchParams } = new URL(page.address);
  expect([origin + pathname, ...searchParams]).toEqual([
    "https://zovri.example/mobile/call",
    ["theme", "dark"],
    ["ask", "What's on at A & B?"],
  ]);
  await page.load();
  expect(screen.queryByText("Calling…")).toBeNull();
  await say("ready");
  await say({ token: "please", haptic: "done" });
  const [first, renewed] = heard();
  expect(first).toEqual({ token: expect.any(String), speaker: { can: false, on: false }, micScreen: true });
  expect(renewed).toEqual({ token: expect.any(String) });
  expect(renewed.token).not.toBe(first.token);
  expect(notificationAsync).toHaveBeenLastCalledWith("success");
});

test("a record opens over the call, and the end of the call closes the call alone", async () => {
  const app = await call();
  const { page, say, heard } = callPage();
  await say({ open: { kind: "project", id: "job-1042" } });
  expect([app.getPathname(), webPages]).toEqual(["/jobs/job-1042", [page]]);

  const reads = business.calls("companion:settings").length;
  await say({ ended: true });
  expect([app.getPathname(), webPages.length]).toEqual(["/jobs/job-1042", 0]);
  expect(heard()).toEqual([{ hangUp: true }]);
  act(() => router.back());
  await settle();
  expect(app.getPathname()).toBe("/talk-settings");
  // What the call has used up shows at once.
  expect(business.calls("companion:settings")).toHaveLength(reads + 1);
});

const OURS = "https://zovri.example";

test.each([
  ["another site's page", { token: "please", ended: true }, "https://evil.example/mobile/call"],
  ["a name that begins like ours", { token: "please", ended: true }, "https://zovri.example.evil/mobile/call"],
  ["no object", null, OURS],
  ["a list", ["ended"], OURS],
  ["no JSON", "ended", OURS],
  ["things of the wrong kind", { speaker: "on", haptic: ["done"], ended: 0, open: "job-1042", token: true }, OURS],
  ["a record that has no screen", { open: { kind: "quote", id: "1" } }, OURS],
  ["a record without an id", { open: { kind: "project", id: {} } }, OURS],
])("a message that is or comes from %s changes nothing", async (_what, message, from) => {
  const app = await call();
  const { say, heard } = callPage();
  jest.mocked(notificationAsync).mockClear();
  await say(message, from);
  expect([app.getPathname(), heard()]).toEqual(["/call-zovri", []]);
  expect(notificationAsync).not.toHaveBeenCalled();
});

test("a microphone that was refused can be allowed there and then; the display stays on for the call alone", async () => {
  asked.mockResolvedValueOnce(DENIED);
  await call();
  expect([webPages.length, !!screen.getByText("Can't hear you"), isKeptAwake()]).toEqual([0, true, false]);
  await tap("Allow the microphone");
  expect([webPages.length, isKeptAwake()]).toEqual([1, true]);
  await callPage().say({ ended: true });
  expect(isKeptAwake()).toBe(false);
});

test("one that is off in the phone's settings is noticed when it is turned on, also during a call", async () => {
  asked.mockResolvedValueOnce(NEVER_ASK_AGAIN);
  const openSettings = jest.spyOn(Linking, "openSettings").mockResolvedValue();
  await call();
  const comeBack = async () => {
    leaveApp();
    returnToApp();
    await settle();
  };
  await tap("Open Settings");
  expect(openSettings).toHaveBeenCalled();
  await comeBack();
  expect(webPages).toHaveLength(0);
  allowed.mockResolvedValue(true);
  await comeBack();
  await callPage().say({ mic: "off" });
  expect([webPages.length, !!screen.getByLabelText("Open Settings")]).toEqual([0, true]);
  await comeBack();
  expect(webPages).toHaveLength(1);
});

test("where the phone can't be asked the call is tried; one that can't be reached says so and closes", async () => {
  asked.mockRejectedValueOnce(new Error("There is no activity."));
  const app = await call();
  await callPage().page.fail();
  expect(screen.getByText("Zovri can't be reached just now. Check your signal and try again.")).toBeVisible();
  await tap("Close");
  expect(app.getPathname()).toBe("/talk-settings");
});
