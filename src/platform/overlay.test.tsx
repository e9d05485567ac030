/*
 * Draws the layer under fake timers and counts the focus commands it sends to the phone. A mocked
 * `currentlyFocusedInput` stands for the phone's focus, and the keyboard helpers change whether
 * the keyboard counts as up. Each test opens a layer, lets time pass and compares the count with
 * the looks that fit into it, one every 100 ms.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Modal, TextInput, UIManager } from "react-native";
import { hideKeyboard, showKeyboard } from "@/testing/phone/keyboard";
import { Overlay } from "./overlay";

/** The phone's fields, by their tags. */
const BEHIND = { _nativeTag: 1 };
const OWN = { _nativeTag: 2 };

const focused = jest.spyOn(TextInput.State, "currentlyFocusedInput");
const command = jest.mocked(UIManager.dispatchViewManagerCommand);

function openLayer(field: object) {
  jest.useFakeTimers();
  command.mockClear();
  // The layer remembers the field focused at its first draw as the one behind. With OWN set before
  // `render`, it would never send a command.
  focused.mockReturnValue(BEHIND as never);
  render(
    <Overlay onClose={() => {}}>
      <TextInput autoFocus />
    </Overlay>,
  );
  focused.mockReturnValue(field as never);
  fireEvent(screen.UNSAFE_getByType(Modal), "show");
}
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

afterEach(hideKeyboard);

test("a field that opens ready to type asks for the keyboard whenever that isn't there yet", async () => {
  openLayer(OWN);
  await pass(200);
  expect(command.mock.calls).toEqual(Array(2).fill([2, "focus", []]));
  showKeyboard();
  await pass(200);
  expect(command).toHaveBeenCalledTimes(2);
  // It was still the one for the screen behind.
  hideKeyboard();
  // Looks three and four found the keyboard up and sent nothing; the fifth, at 500 ms, sends the
  // third command.
  await pass(100);
  expect(command).toHaveBeenCalledTimes(3);
});

test("the keyboard doesn't come up for a field behind the layer, nor for ever for one that has another keyboard", async () => {
  openLayer(BEHIND);
  await pass(2000);
  expect(command).not.toHaveBeenCalled();
  openLayer(OWN);
  await pass(60_000);
  // Ten looks end after one second, however long the field keeps the focus.
  expect(command).toHaveBeenCalledTimes(10);
});
