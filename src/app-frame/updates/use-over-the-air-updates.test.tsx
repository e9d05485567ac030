import { router, Slot } from "expo-router";
import { act, renderRouter } from "expo-router/testing-library";
import * as Updates from "expo-updates";
import { deleteItemAsync, getItemAsync, setItemAsync } from "@/app-frame/server/secure-store";
import { countAsUnderWay } from "@/platform/work-under-way";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { useOverTheAirUpdates } from "./use-over-the-air-updates";

const restarts = jest.mocked(Updates.reloadAsync);

const Screen = () => null;

function Layout() {
  useOverTheAirUpdates(true);
  return <Slot />;
}

const screens = { _layout: Layout, index: Screen, jobs: Screen, "jobs/[id]": Screen, settings: Screen };

/** Opens a small app, signed in, on one of its screens. Its update arrives at once. */
async function openApp(initialUrl: string) {
  const app = renderRouter(screens, { initialUrl });
  await act(async () => {});
  return app;
}

const leaveFor = (ms: number) =>
  act(async () => {
    leaveApp();
    jest.advanceTimersByTime(ms);
    returnToApp();
  });

beforeEach(async () => {
  restarts.mockClear();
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

test("a share sheet that the phone reports as done at once still counts", async () => {
  await openApp("/jobs");
  await countAsUnderWay(Promise.resolve());
  await leaveFor(60_000);
  expect(restarts).not.toHaveBeenCalled();
  await leaveFor(60_000);
  expect(restarts).toHaveBeenCalledTimes(1);
});
