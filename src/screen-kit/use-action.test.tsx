import { act, fireEvent, render, renderHook, screen } from "@testing-library/react-native";
import { Alert } from "react-native";
import { Button } from "./button";
import { CAMERA_SAID_NO } from "./phone-permissions";
import { useAction, useActions } from "./use-action";

const alert = jest.spyOn(Alert, "alert").mockImplementation(() => {});

beforeEach(() => alert.mockClear());

/** Work that a test ends when it likes. */
function openWork() {
  let end = { resolve: () => {}, reject: (_: unknown) => {} };
  const work = jest.fn((..._args: string[]) => new Promise<void>((resolve, reject) => (end = { resolve, reject })));
  return {
    work,
    finish: () => act(async () => end.resolve()),
    fail: (error: unknown) => act(async () => end.reject(error)),
  };
}

function Save({ work }: { work: (what: string) => unknown }) {
  const { run, busy } = useAction(work);
  return <Button label="Save" busy={busy} onPress={() => run("line")} />;
}

it("starts once for two taps in the same moment, and again once it is done", async () => {
  const { work, finish } = openWork();
  render(<Save work={work} />);
  const button = screen.getByRole("button", { name: "Save" });
  act(() => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  expect(work.mock.calls).toEqual([["line"]]);
  expect(button).toBeBusy();

  await finish();
  expect(button).not.toBeBusy();
  fireEvent.press(button);
  expect(work).toHaveBeenCalledTimes(2);
});

it("loses no choice: those of one thing follow one another, and no other thing waits for them", async () => {
  const [first, second, other] = [openWork(), openWork(), openWork()];
  const { result } = renderHook(() => useActions());
  act(() => {
    void result.current.run(first.work, "view");
    void result.current.run(second.work, "view");
    void result.current.run(other.work, "numbers");
  });
  expect([second, other].map(({ work }) => work.mock.calls.length)).toEqual([0, 1]);
  await other.finish();
  await first.fail(new Error("Can't reach Zovri."));
  expect(second.work).toHaveBeenCalledTimes(1);
  expect(result.current.busy).toBe(true);
  await second.finish();
  expect(result.current.busy).toBe(false);
});

it.each([
  ["an error, in its own words", new Error("Can't reach Zovri."), "That didn't save", "Can't reach Zovri."],
  ["a thrown text, in ours", "E_FAIL", "That didn't save", "Something went wrong. Try again."],
  [
    "a refusal of the phone's, with the way to its settings",
    CAMERA_SAID_NO(),
    "Zovri needs the camera",
    CAMERA_SAID_NO().message,
  ],
])("says %s, also when the screen has closed", async (_, error, title, message) => {
  const { work, fail } = openWork();
  const { result, unmount } = renderHook(() => useAction(work));
  act(() => void result.current.run());
  unmount();
  await fail(error);
  expect(alert.mock.calls.map(([first, second]) => [first, second])).toEqual([[title, message]]);
});
