/*
 * Checks that `comeInFront` opens a screen only after the phone's calendar or alert is out of the
 * way. The clock is faked: `pass` moves it on, and `open` counts the openings.
 */
import { type AndroidNativeProps, DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { Alert } from "react-native";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { showAlert } from "./alert";
import { pickDay } from "./date-dialog";
import { comeInFront } from "./over-the-app";

const open = jest.fn();
/**
 * The async variant also lets promises settle between the timers, which the awaited steps need.
 */
const pass = (ms = 200) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  jest.useFakeTimers();
  open.mockClear();
});

test("the phone's calendar closes without an answer before another screen opens", async () => {
  let calendar: AndroidNativeProps | undefined;
  // Keeps the calendar's props, so that the faked `dismiss` below can report back through
  // `onDismiss`.
  jest.mocked(DateTimePickerAndroid.open).mockImplementationOnce((shown) => {
    calendar = shown;
  });
  jest.mocked(DateTimePickerAndroid.dismiss).mockImplementationOnce(async () => {
    calendar?.onDismiss?.();
    return true;
  });
  const picked = pickDay("2027-01-04");
  comeInFront(open);
  expect(open).not.toHaveBeenCalled();
  await pass();
  expect([await picked, open.mock.calls.length]).toEqual([null, 1]);
});

test("of two calendars, the phone forgets one, which keeps no screen from opening", async () => {
  // This calendar drops its props, so `onDismiss` is never called; `picked` must come to null all
  // the same.
  jest.mocked(DateTimePickerAndroid.open).mockImplementationOnce(() => {});
  const picked = pickDay("2027-01-04");
  comeInFront(open);
  await pass();
  expect([await picked, open.mock.calls.length]).toEqual([null, 1]);
});

test("an alert, which the app can't close, is answered first; one that comes up while the app is away shows later", async () => {
  const alert = jest.spyOn(Alert, "alert").mockImplementation();
  leaveApp();
  showAlert("Delete this job?", "", [{ text: "Cancel" }, { text: "Delete" }]);
  comeInFront(open);
  await pass();
  expect([alert.mock.calls.length, open.mock.calls.length]).toEqual([0, 0]);
  returnToApp();
  await pass();
  // Once more for the screen that waits, in case that the phone has forgotten it.
  expect([alert.mock.calls.length, open.mock.calls.length]).toEqual([2, 0]);
  // Reports the end of the first showing, which the second has replaced. That is no answer, so the
  // screen goes on waiting.
  alert.mock.calls[0]?.[3]?.onDismiss?.();
  await pass(500);
  expect([alert.mock.calls.length, open.mock.calls.length]).toEqual([2, 0]);
  // Presses the first button, Cancel, of the latest showing. Any answer will do to let the screen
  // open.
  alert.mock.lastCall?.[2]?.[0]?.onPress?.();
  await pass();
  expect(open).toHaveBeenCalledTimes(1);
});
