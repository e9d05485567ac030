import { Alert } from "react-native";
import { showAlert } from "@/platform/alert";
import { phoneRefusal } from "@/testing/phone/phone-refusal";
import { confirm, readToAsk, sayError, sayErrorAs } from "./dialogs";

const alert = jest.spyOn(Alert, "alert").mockImplementation(() => {});

beforeEach(() => {
  jest.useFakeTimers();
  alert.mockClear();
});

it.each([
  ["the button that backs out", false, 0],
  ["the button that goes ahead", true, 1],
])("a question is answered by %s: %p", async (_, answer, pressed) => {
  const asked = confirm("Turn it off?", "The link stops working.", "Turn off", false, "Keep it");
  expect(buttons()).toMatchObject([
    { text: "Keep it", style: "cancel" },
    { text: "Turn off", style: "default" },
  ]);
  // The second of two quick taps lands where an answer has just come up.
  buttons()[pressed]?.onPress?.();
  expect(alert).toHaveBeenCalledTimes(2);
  jest.advanceTimersByTime(500);
  buttons()[pressed]?.onPress?.();
  await expect(asked).resolves.toBe(answer);
});

const buttons = () => alert.mock.lastCall?.[2] ?? [];

describe("a tap beside an alert, or the phone's back button", () => {
  const answered = jest.fn();
  const goBack = async (from = alert.mock.lastCall) => {
    from?.[3]?.onDismiss?.();
    await jest.advanceTimersByTimeAsync(0);
    return [alert.mock.calls.length, answered.mock.calls.length];
  };

  beforeEach(() => answered.mockClear());

  it.each([
    ["what has only one answer", () => showAlert("Nothing to change", "", [{ text: "OK", onPress: answered }])],
    ["a question, which is answered by that", () => confirm("Turn it off?", "", "Turn off").then(answered)],
  ])("closes %s, once it can have been read", async (_, show) => {
    show();
    expect(await goBack()).toEqual([2, 0]);
    jest.advanceTimersByTime(500);
    expect(await goBack()).toEqual([2, 1]);
    expect(alert.mock.lastCall?.[3]?.cancelable).toBe(true);
  });

  it("isn't taken for what the phone does by itself, which closes one alert for the next", async () => {
    showAlert("Nothing to change", "", [{ text: "OK", onPress: answered }]);
    showAlert("That didn't save");
    expect(await goBack(alert.mock.calls[0])).toEqual([2, 1]);
  });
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
    alert.mockImplementation((_title, _words, given) => {
      jest.setSystemTime(Date.now() + 500);
      given?.[presses.shift() ?? 0]?.onPress?.();
    });
  fail();
  answers(1);
  await expect(readToAsk(read, async () => {})).resolves.toBe("zones");
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual(["Couldn't load this", "No signal"]);
  fail();
  answers(0);
  await expect(readToAsk(read, async () => {})).resolves.toBeUndefined();
});
