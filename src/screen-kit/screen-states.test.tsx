import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { PostHog } from "posthog-react-native";
import { Problem } from "./screen-states";

const { capture } = PostHog.prototype;

it("reports a failed read once, and shows that it tries again", async () => {
  const error = new Error("Can't reach Zovri.");
  let end = () => {};
  const retry = jest.fn(() => new Promise<void>((resolve) => (end = resolve)));
  render(<Problem error={error} retry={retry} />);
  screen.rerender(<Problem error={error} retry={retry} />);
  expect(jest.mocked(capture).mock.calls).toEqual([["Screen couldn't load", { message: error.message }]]);
  expect(screen.getByText(error.message)).toBeOnTheScreen();

  fireEvent.press(screen.getByRole("button", { name: "Try again" }));
  expect(screen.getByRole("button")).toBeBusy();
  await act(async () => end());
  expect(screen.getByRole("button")).not.toBeBusy();
});

it.each([
  ["no error", undefined, "Something went wrong."],
  ["an error without words", new Error(""), undefined],
])("says of %s: %p", (_, error, body) => {
  render(<Problem error={error} />);
  expect(screen.queryByText("Something went wrong.")?.props.children).toBe(body);
  expect(screen.queryByRole("button")).toBeNull();
});
