import { render, screen } from "@testing-library/react-native";
import { Loaded } from "./loaded";

const refetch = () => {};

it("keeps the way to try again while it is tried, but not for what is read for the first time", () => {
  const show = (error: Error | null, errorUpdateCount: number) => (
    <Loaded read={{ data: undefined, error, errorUpdateCount, refetch }}>{() => null}</Loaded>
  );
  render(show(new Error("Can't reach Zovri."), 1));
  screen.rerender(show(null, 1));
  expect(screen.getByText("Can't reach Zovri.")).toBeOnTheScreen();
  expect(screen.getByRole("button", { name: "Try again" })).toBeOnTheScreen();
  screen.rerender(show(null, 0));
  expect(screen.getByLabelText("Loading")).toBeOnTheScreen();
});
