import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { type SaidMessage, useSaid } from "./toast";

beforeEach(() => jest.useFakeTimers());

let say: (message?: SaidMessage) => void;

function Screen({ held }: { held?: boolean }) {
  const shown = useSaid(held);
  say = shown.say;
  return shown.bar;
}

const tell = (message?: SaidMessage) => act(() => say(message));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const shown = (text: string) => screen.queryByText(text) !== null;

it("gives each message its own full time, longer where there is something to tap", () => {
  render(<Screen />);
  tell({ text: "Kept" });
  wait(3_000);
  tell({ text: "Moved", actions: [{ label: "Undo", run: () => {} }] });
  expect(shown("Kept")).toBe(false);
  wait(7_900);
  expect(shown("Moved")).toBe(true);
  wait(100);
  expect(shown("Moved")).toBe(false);
});

it("goes when its action is tapped, unless that stays or says something new", () => {
  render(<Screen />);
  const change = jest.fn();
  const undo = () => say({ text: "Couldn't undo that" });
  tell({
    text: "Done",
    actions: [
      { label: "Change", run: change, stays: true },
      { label: "Undo", run: undo },
    ],
  });
  fireEvent.press(screen.getByRole("button", { name: "Change" }));
  expect([change.mock.calls.length, shown("Done")]).toEqual([1, true]);
  fireEvent.press(screen.getByRole("button", { name: "Undo" }));
  expect([shown("Done"), shown("Couldn't undo that")]).toEqual([false, true]);
});

it("waits while it is held", () => {
  const { rerender } = render(<Screen held />);
  tell({ text: "Done" });
  wait(60_000);
  expect(shown("Done")).toBe(true);
  rerender(<Screen />);
  wait(4_000);
  expect(shown("Done")).toBe(false);
});
