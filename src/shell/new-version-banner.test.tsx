import type { AlertButton } from "@/platform/alert-button";
import { phoneFiles } from "@/testing/phone/file-system";

const PACKAGE = "https://zovri.example/zovri-88.apk";
const FOLDER = "file:///cache/zovri-update";

interface Offer {
  build?: number;
  /** The size that the server tells beforehand, the one that the download tells, and what arrives of it. */
  announced?: number;
  sent?: number;
  bytes?: number;
  status?: number;
  free?: number;
}

/** Starts the app afresh on a phone that runs build 87, with the banner on screen. */
async function openApp({ build = 88, announced, bytes = 50, sent = bytes, status = 200, free = 1e10 }: Offer = {}) {
  jest.resetModules();
  jest.useFakeTimers();
  const { act, fireEvent, render } = require("@testing-library/react-native/pure");
  const { Paths } = require("expo-file-system");
  const { Alert } = require("react-native");
  const { startActivityAsync } = require("expo-intent-launcher");
  const { NewVersionBanner } = require("./new-version-banner");
  const { inTheApp } = require("@/testing/in-the-app");
  Paths.availableDiskSpace = free;
  phoneFiles.clear();
  phoneFiles.set(`${FOLDER}/zovri-87.apk`, "the package of the running build");

  const alert = jest.spyOn(Alert, "alert");
  const fetched = jest.spyOn(globalThis, "fetch").mockImplementation(async (address, request) => {
    if (String(address).endsWith("/latest.json")) return Response.json({ android: { build, url: PACKAGE } });
    if (request?.method === "HEAD")
      return new Response(null, { headers: announced ? { "content-length": `${announced}` } : {} });
    return new Response("x".repeat(bytes), { status, headers: { "content-length": `${sent}` } });
  });

  const screen = render(<NewVersionBanner />, inTheApp);
  await act(async () => {});

  return {
    screen,
    alert,
    installer: startActivityAsync as jest.Mock,
    downloads: () => fetched.mock.calls.filter(([address, request]) => address === PACKAGE && !request?.method).length,
    tap: (label: string) => act(async () => void fireEvent.press(screen.getByText(label))),
    close: (label: string) => act(async () => void fireEvent.press(screen.getByLabelText(label))),
    answer: (label: string) =>
      act(async () => {
        await jest.advanceTimersByTimeAsync(500);
        const buttons = alert.mock.lastCall?.[2] as AlertButton[];
        buttons.find(({ text }) => text === label)?.onPress?.();
        await jest.advanceTimersByTimeAsync(0);
      }),
  };
}

test("a newer package is offered, downloaded once and handed to Android", async () => {
  const app = await openApp({ announced: 1_400_000, bytes: 1_400_000 });
  app.screen.getByText("Zovri has an update.");
  app.screen.getByText("1 MB, best on Wi-Fi");

  await app.tap("Update");
  expect(app.alert.mock.lastCall?.slice(0, 2)).toEqual([
    "Update Zovri",
    "Zovri downloads the new version (1 MB, best on Wi-Fi), then Android asks you to confirm it. Your jobs and sign-in stay as they are.\n\n" +
      'The first time, Android also asks to let Zovri install updates: tap Settings, switch on "Allow from this source", then go back.',
  ]);
  await app.answer("Download");
  expect(app.installer).toHaveBeenCalledWith("android.intent.action.VIEW", {
    data: "content:///cache/zovri-update/zovri-88.apk",
    type: "application/vnd.android.package-archive",
    flags: 1,
  });

  app.screen.getByText("Zovri wasn't updated.");
  await app.tap("Try again");
  expect(app.installer).toHaveBeenCalledTimes(2);
  expect(app.alert).toHaveBeenCalledTimes(1);
  expect(app.downloads()).toBe(1);

  await app.close("Not now");
  expect(app.screen.queryByText("Zovri has an update.")).toBeNull();
});

test("the running build is no update, and its package makes room", async () => {
  const app = await openApp({ build: 87 });
  expect(app.screen.queryByText("Zovri has an update.")).toBeNull();
  expect(phoneFiles.size).toBe(0);
});

const NOT_DOWNLOADED = "The update didn't download. Check your signal.";

test.each<[string, Offer, string]>([
  ["a reply that is no success", { status: 404 }, NOT_DOWNLOADED],
  ["a package that arrives in part", { sent: 60 }, NOT_DOWNLOADED],
  [
    "a phone without room for it",
    { announced: 50_000_000, free: 100_000_000 },
    "Your phone needs about 125 MB free for the update. Free up some space.",
  ],
  [
    "a phone without room for a package of unknown size",
    { free: 299_000_000 },
    "Your phone needs about 300 MB free for the update. Free up some space.",
  ],
])("%s ends in words, and nothing is installed", async (_what, offer, words) => {
  const app = await openApp(offer);
  await app.tap("Update");
  await app.answer("Download");
  app.screen.getByText(words);
  expect(app.installer).not.toHaveBeenCalled();
  expect(app.downloads()).toBe(offer.free ? 0 : 1);
  if (!offer.free) expect(phoneFiles.size).toBe(0);
});

test.each<[string, Offer]>([
  ["a phone that doesn't tell its free space", { free: 0 }],
  ["whoever downloads a package that was replaced since the app started", { announced: 60, bytes: 50 }],
])("%s gets the update", async (_who, offer) => {
  const app = await openApp(offer);
  await app.tap("Update");
  await app.answer("Download");
  expect(app.installer).toHaveBeenCalledTimes(1);
});

test("two taps start one download, which can be stopped and started again", async () => {
  const app = await openApp({ announced: 50 });
  jest.spyOn(globalThis, "fetch").mockReturnValueOnce(new Promise(() => {}));
  await app.tap("Update");
  await app.answer("Download");
  await app.answer("Download");
  expect(app.downloads()).toBe(1);
  app.screen.getByText("Downloading the update… 0%");

  await app.close("Stop downloading");
  await app.tap("Update");
  await app.answer("Download");
  expect(app.installer).toHaveBeenCalledTimes(1);
});
