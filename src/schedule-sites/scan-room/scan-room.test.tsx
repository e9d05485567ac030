/*
 * Plays whole scans through the scanner screen, with `roomScanner` in the camera's place: taps
 * lead to calls on `camera`, and `tell` sends back the events that a scanner would. The tests
 * follow three things together: the route, the questions and messages shown, and the scans kept on
 * the phone. Nothing moves on by itself, so a scan stays in "saving" until a test tells
 * `onFinished`.
 */
import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { goTo } from "@/app-frame/opening/open-screen";
import type { ScanProgress } from "@/platform/room-scanner-types";
import { pressBack } from "@/testing/phone/back-button";
import { phoneFiles } from "@/testing/phone/file-system";
import { roomScanner } from "@/testing/phone/room-scanner";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { keptScans } from "../kept-scans/kept-scans";

const business = sampleBusiness();
const { camera } = roomScanner;

beforeEach(() => {
  // `camera` is shared by the tests and its calls are counted, so the counts have to start from
  // zero.
  jest.clearAllMocks();
  phoneFiles.clear();
  // The promise is returned so that Jest waits for the sign-in before the test begins.
  return business.signIn("installer");
});

const PROGRESS: ScanProgress = {
  seconds: 42,
  paused: false,
  tracking: "normal",
  area: 30,
  surface: 90,
  roomPlan: true,
  walls: 4,
  doors: 0,
  windows: 0,
  photos: 0,
  bytes: 5,
};
const RESULT = { files: {}, seconds: 42, area: 30, roomPlan: null };

test("a quick scan is started, paused, photographed and finished, and then shows its page", async () => {
  const app = await open("/scans/quick");
  await tap("Start a quick scan");
  await tap("Start scanning");
  // The default lets a missing scan fail at the expectation below and not while destructuring.
  const [{ localId } = { localId: "" }] = keptScans();
  expect(camera.start).toHaveBeenCalledWith(`file:///documents/scans/${localId}`);
  await roomScanner.tell("onProgress", PROGRESS);
  await tap("Pause");
  await roomScanner.tell("onProgress", { ...PROGRESS, paused: true });
  // The scan is paused here, so the shutter is off and this tap must ask nothing of the camera.
  // That's why two taps on it add up to one `takePhoto` below.
  await tap("Save this view as a photo");
  await tap("Carry on");
  await roomScanner.tell("onProgress", PROGRESS);
  await tap("Save this view as a photo");
  expect([camera.pause, camera.resume, camera.takePhoto].map((asked) => asked.mock.calls.length)).toEqual([1, 1, 1]);

  await roomScanner.tell("onPhoto", { id: "a", bytes: 10 });
  await act(() => jest.advanceTimersByTimeAsync(3000));
  await roomScanner.tell("onPhoto", { id: "b", bytes: 10 });
  // Photo b came 3 s after a, and another 3 s later its message must still be there to tap. So b
  // has its own time on screen and doesn't go when a's runs out.
  await act(() => jest.advanceTimersByTimeAsync(3000));
  await tap(/^Photo 2 saved/);
  await type("Name", " Main doors ");
  await tap("Save");
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.queryByText("Photo 2 saved")).toBeNull();

  await tap("Finish the scan");
  // The words come from the last progress report, in which `photos` is 0, although two photos have
  // been told of.
  expect(screen.getByText("42 s of video, the 3D and 0 photos")).toBeVisible();
  await roomScanner.tell("onFinished", RESULT);
  await settle();
  expect(app.getPathname()).toBe(`/scans/${localId}`);
  expect(keptScans()).toMatchObject([{ finished: true, photos: [{ id: "a" }, { id: "b", note: "Main doors" }] }]);
});

test("a scan that can't start leaves nothing behind and can be started again", async () => {
  camera.start.mockRejectedValueOnce(new Error("The camera is in use."));
  await open("/scans/scan?venueId=venue-wharfside&venueName=Wharfside");
  await tap("Start scanning");
  // The failed start must also take away the scan it had begun to keep, or an empty one would stay
  // on the phone.
  expect([alerts(), keptScans()]).toEqual([[["The scan didn't start", "The camera is in use."]], []]);
  await tap("Start scanning");
  expect(keptScans()).toMatchObject([{ venueId: "venue-wharfside", venueName: "Wharfside", finished: false }]);
});

test("a scan under way is thrown away only after a question, also by the phone's back button", async () => {
  const app = await open("/scans/quick");
  await tap("Start a quick scan");
  await tap("Start scanning");
  // The back button and the cross are each tried without an answer prepared. Both must ask, which
  // makes two equal titles, and neither may leave the screen or drop the scan.
  await act(async () => pressBack());
  await tap("Throw this scan away");
  expect(alertTitles()).toEqual(Array(2).fill("Throw this scan away?"));
  expect([app.getPathname(), keptScans().length]).toEqual(["/scans/scan", 1]);
  user.answers = ["Throw away"];
  // Even when the scanner refuses to cancel, the scan is forgotten and the screen left, so the
  // user isn't stuck in it.
  camera.cancel.mockRejectedValueOnce(new Error("It has stopped already."));
  await tap("Throw this scan away");
  expect([app.getPathname(), keptScans(), camera.cancel.mock.calls.length]).toEqual(["/scans/quick", [], 1]);
});

test("a scan that can't be saved goes on, with what is scanned so far", async () => {
  camera.finish.mockRejectedValueOnce(new Error("The phone is full."));
  await open("/scans/scan");
  await tap("Start scanning");
  await tap("Finish the scan");
  expect(alerts()).toEqual([["That didn't save", "The phone is full."]]);
  // With the cover gone, the user is back at the controls and can try to finish again.
  expect(screen.queryByText("Saving the room")).toBeNull();
  expect(keptScans()).toHaveLength(1);
});

test("a scan that is finished while another screen is in front shows its page once its own is", async () => {
  const app = await open("/scans/scan");
  await tap("Start scanning");
  await tap("Finish the scan");
  act(() => router.push("/todos"));
  await settle();
  await roomScanner.tell("onFinished", RESULT);
  // The scan is marked as finished at once, but the screen in front isn't replaced. The move to
  // the scan's page waits until the scanner screen is back in front.
  expect([app.getPathname(), keptScans()]).toMatchObject(["/todos", [{ finished: true }]]);
  act(() => router.back());
  await settle();
  expect([app.getPathname(), alerts()]).toEqual([`/scans/${keptScans()[0]?.localId}`, []]);
});

test("a finished scan that still waits to be shown is kept without a question when a tab is opened", async () => {
  const app = await open("/scans/scan");
  await tap("Start scanning");
  await tap("Finish the scan");
  act(() => router.push("/todos"));
  await roomScanner.tell("onFinished", RESULT);
  // This removes the scanner screen while its finished scan still waits to be shown. Nothing would
  // be lost, so there must be no question and the scan must stay kept.
  act(() => goTo("/"));
  await settle();
  expect([app.getPathname(), alerts(), keptScans()]).toMatchObject(["/", [], [{ finished: true }]]);
});
