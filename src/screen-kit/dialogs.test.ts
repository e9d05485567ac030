import { Alert } from "react-native";
import { showAlert } from "@/platform/alert";
import { phoneRefusal } from "@/testing/phone/phone-refusal";
import { confirm, readToAsk, sayError, sayErrorAs } from "./dialogs";

const alert = jest.spyOn(Alert, "alert").mockImplementation(() => {});

beforeEach(() => alert.mockClear());

it.each([
  ["the button that backs out", false, () => buttons()[0]?.onPress?.()],
  ["the button that goes ahead", true, () => buttons()[1]?.onPress?.()],
  ["the phone's back button", false, () => alert.mock.lastCall?.[3]?.onDismiss?.()],
])("a question is answered by %s: %p", async (_, answer, choose) => {
  const asked = confirm("Turn it off?", "The link stops working.", "Turn off", false, "Keep it");
  expect(buttons()).toMatchObject([
    { text: "Keep it", style: "cancel" },
    { text: "Turn off", style: "default" },
  ]);
  choose();
  await expect(asked).resolves.toBe(answer);
});

const buttons = () => alert.mock.lastCall?.[2] ?? [];

it("closes what has only one answer by the phone's back button, once it can have been read", () => {
  jest.useFakeTimers();
  const onPress = jest.fn();
  showAlert("Nothing to change", "", [{ text: "OK", onPress }]);
  alert.mock.lastCall?.[3]?.onDismiss?.();
  expect([alert.mock.calls.length, onPress.mock.calls.length]).toEqual([2, 0]);

  jest.advanceTimersByTime(500);
  alert.mock.lastCall?.[3]?.onDismiss?.();
  expect([alert.mock.calls.length, onPress.mock.calls.length]).toEqual([2, 1]);
  expect(alert.mock.lastCall?.[3]?.cancelable).toBe(true);
  jest.useRealTimers();
});

it("says a failure without words in the screen's own", () => {
  sayErrorAs("Couldn't save that", "E_FAIL", "Check your signal and try again.");
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual(["Couldn't save that", "Check your signal and try again."]);
});

it.each([
  ["a mistake in the app", new TypeError("Cannot read properties of undefined (reading 'purchaseId')")],
  ["a refusal of the phone's", phoneRefusal("FileSystem.copy", "Destination already exists", "ERR_UNEXPECTED")],
])("keeps the words of %s to itself", (_, error) => {
  sayError(error);
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual(["That didn't save", "Something went wrong. Try again."]);
});

it("reads what a question needs again for as long as the user wants to", async () => {
  const read = jest.fn(async () => "zones");
  const fail = () => read.mockRejectedValueOnce(new Error("No signal"));
  const answers = (...presses: number[]) =>
    alert.mockImplementation((_title, _words, given) => given?.[presses.shift() ?? 0]?.onPress?.());
  fail();
  answers(1);
  await expect(readToAsk(read)).resolves.toBe("zones");
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual(["Couldn't load this", "No signal"]);
  fail();
  answers(0);
  await expect(readToAsk(read)).resolves.toBeUndefined();
});
