import { router, Slot } from "expo-router";
import { act, renderRouter } from "expo-router/testing-library";
import * as Updates from "expo-updates";
import { deleteItemAsync, getItemAsync, setItemAsync } from "@/app-frame/server/secure-store";
import { forgetLastTap } from "@/platform/notifications";
import { comeInFront } from "@/platform/over-the-app";
import { countAsUnderWay } from "@/platform/work-under-way";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { hideKeyboard, showKeyboard } from "@/testing/phone/keyboard";
import { tapNotification } from "@/testing/phone/notifications";
import { sampleBusiness } from "@/testing/sample-business";
import { useOverTheAirUpdates } from "./use-over-the-air-updates";

const business = sampleBusiness();
const restarts = jest.mocked(Updates.reloadAsync);

const Screen = () => null;

function Layout() {
  useOverTheAirUpdates(true);
  return <Slot />;
}

const screens = { _layout: Layout, index: Screen, jobs: Screen, "jobs/[id]": Screen, settings: Screen };

let hours = 0;

/** Opens a small app, signed in, on one of its screens. Its update arrives at once. */
async function openApp(initialUrl: string) {
  const app = renderRouter(screens, { initialUrl });
  // The work of the test before is long over.
  hours += 1;
  jest.setSystemTime(Date.now() + hours * 3_600_000);
  await act(async () => {});
  return app;
}

const leaveFor = (ms: number) =>
  act(async () => {
    leaveApp();
    jest.advanceTimersByTime(ms);
    returnToApp();
    await jest.advanceTimersByTimeAsync(1);
  });

beforeEach(async () => {
  restarts.mockClear();
  forgetLastTap();
  jest.mocked(Updates.checkForUpdateAsync).mockResolvedValue({ isAvailable: true } as never);
  await deleteItemAsync("zovri.reopen-tab");
});

test("an update waits until the user comes back on the root of a tab", async () => {
  await openApp("/jobs/12");
  await act(async () => returnToApp());
  await leaveFor(60_000);
  expect(restarts).not.toHaveBeenCalled();

  await act(async () => router.replace("/jobs"));
  await leaveFor(60_000);
  expect(restarts).toHaveBeenCalledTimes(1);
  expect(await getItemAsync("zovri.reopen-tab")).toBe("/jobs");
});

test.each([
  ["/jobs", "/jobs"],
  ["/", "/"],
  ["/settings", "/"],
  ["https://evil.example", "/"],
])("after a restart on %s the app opens %s, and forgets it", async (kept, opened) => {
  await setItemAsync("zovri.reopen-tab", kept);
  const app = await openApp("/");
  expect(app.getPathname()).toBe(opened);
  expect(await getItemAsync("zovri.reopen-tab")).toBeNull();
});

test("coming back from the camera, or during an upload, is no moment for a restart; the next return is", async () => {
  await openApp("/jobs");
  let end = () => {};
  const work = () => countAsUnderWay(new Promise<void>((resolve) => (end = resolve)));

  // The photo arrives a moment before the phone says that the app is back.
  const photo = work();
  await act(async () => {
    leaveApp();
    jest.advanceTimersByTime(60_000);
    end();
    await photo;
    returnToApp();
  });
  expect(restarts).not.toHaveBeenCalled();

  const upload = work();
  await leaveFor(60_000);
  expect(restarts).not.toHaveBeenCalled();

  end();
  await upload;
  jest.advanceTimersByTime(60_000);
  await leaveFor(60_000);
  expect(restarts).toHaveBeenCalledTimes(1);
});

test("where the server can't be reached, what was looked up stays until the next return", async () => {
  await openApp("/jobs");
  for (const fail of ["drop before saving", "silence", 503] as const) {
    business.faults.set({ fail });
    await leaveFor(60_000);
    await act(() => jest.advanceTimersByTimeAsync(3_000));
    expect(restarts).not.toHaveBeenCalled();
  }
  business.faults.set();
  await leaveFor(60_000);
  expect(restarts).toHaveBeenCalledTimes(1);
});

test.each<[string, () => unknown, number]>([
  ["nothing else", () => {}, 1],
  ["the user has opened a job", () => router.push("/jobs/12"), 0],
  ["the user has left again", leaveApp, 0],
  ["a save has begun", () => countAsUnderWay(new Promise((end) => setTimeout(end, 1_000))), 0],
  ["a tapped notification was told of", () => tapNotification("alert-1", {}), 0],
  ["a link was followed", () => comeInFront(() => {}), 0],
  ["the user has begun to type", showKeyboard, 0],
])("the server answers after %s", async (_what, happens, expected) => {
  await openApp("/jobs");
  business.faults.set({ delay: 500 });
  await leaveFor(60_000);
  await act(async () => void happens());
  await act(() => jest.advanceTimersByTimeAsync(3_000));
  expect(restarts).toHaveBeenCalledTimes(expected);
  hideKeyboard();
});

test("a share sheet that the phone reports as done at once still counts", async () => {
  await openApp("/jobs");
  await countAsUnderWay(Promise.resolve());
  await leaveFor(60_000);
  expect(restarts).not.toHaveBeenCalled();
  await leaveFor(60_000);
  expect(restarts).toHaveBeenCalledTimes(1);
});
