import { act, renderHook, screen } from "@testing-library/react-native";
import { forgetLastTap } from "@/platform/notifications";
import { countAsAsked, countAsUnderWay, countWhile } from "@/platform/work-under-way";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { wasClosed } from "@/testing/phone/link-tap";
import { tapNotification } from "@/testing/phone/notifications";
import { open, settle } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { useFreshStart } from "./use-fresh-start";

const business = sampleBusiness();
const reload = jest.spyOn(globalThis.expo, "reloadAppAsync");

const ends: (() => void)[] = [];
const waits = () => new Promise<void>((resolve) => ends.push(resolve));

let minutes = 0;
beforeEach(() => {
  reload.mockClear();
  forgetLastTap();
  // What has ended in the test before is long over.
  minutes += 1;
  jest.setSystemTime(Date.now() + minutes * 60_000);
});

afterEach(async () => {
  for (const end of ends) end();
  await act(async () => {});
});

test.each([
  ["with a PDF open", { pdf: true, closed: true }, 1],
  ["with nothing open", { closed: true }, 0],
  ["with a PDF open while a change is being saved", { pdf: true, closed: true, saving: true }, 0],
  ["with a PDF open over something half typed", { pdf: true, closed: true, typed: true }, 0],
  ["with a PDF open, and opened by a notification", { pdf: true, closed: true, tapped: true }, 0],
  ["not by the user, but by Android, which still hands over the answer", { pdf: true }, 0],
])("a window that was closed %s", async (_, now: Record<string, boolean>, restarts) => {
  wasClosed.mockReturnValue(!!now.closed);
  if (now.pdf) countAsAsked(waits());
  if (now.saving) countAsUnderWay(waits());
  if (now.typed) ends.push(countWhile(() => true));
  if (now.tapped) tapNotification("alert-1", {});

  leaveApp();
  const { result: startsAnew } = renderHook(useFreshStart);
  expect(startsAnew.current).toBe(restarts > 0);
  expect(reload).not.toHaveBeenCalled();
  await act(async () => returnToApp());
  await settle();
  expect(reload).toHaveBeenCalledTimes(restarts);
});

test("where the server is silent the app opens as it was, and begins anew when the user next comes back", async () => {
  await business.signIn("office");
  wasClosed.mockReturnValue(true);
  countAsAsked(waits());
  business.faults.set({ fail: "silence", paths: ["live:state"] });
  await open("/");
  expect(screen.getByLabelText("Loading")).toBeVisible();
  await settle(2_000);
  expect(screen.getByLabelText("Change Home")).toBeVisible();
  expect(reload).not.toHaveBeenCalled();

  business.faults.set();
  act(leaveApp);
  await settle(60_000);
  act(returnToApp);
  await settle();
  expect(reload).toHaveBeenCalledTimes(1);
});
