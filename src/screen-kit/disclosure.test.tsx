import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { Disclosure } from "./disclosure";

const tap = (name: string) => fireEvent.press(screen.getByRole("button", { name }));

test("shows what it holds until it is tapped again, or from the start", () => {
  render(
    <Disclosure more="Older ones">
      <Text>Last year's</Text>
    </Disclosure>,
  );
  expect(screen.queryByText("Last year's")).toBeNull();
  tap("Older ones");
  expect(screen.getByText("Last year's")).toBeVisible();
  tap("Show less");
  expect(screen.queryByText("Last year's")).toBeNull();

  render(
    <Disclosure more="Older ones" less="Hide them" initiallyOpen>
      <Text>Last year's</Text>
    </Disclosure>,
  );
  expect(screen.getByRole("button", { name: "Hide them", expanded: true })).toBeVisible();
  expect(screen.getByText("Last year's")).toBeVisible();
});

test("a text that is cut while closed shows whole in its place", () => {
  render(<Disclosure more="Show all of it">{(isOpen) => <Text>{isOpen ? "Dear all" : "Dear…"}</Text>}</Disclosure>);
  expect(screen.getByText("Dear…")).toBeVisible();
  tap("Show all of it");
  expect(screen.getByText("Dear all")).toBeVisible();
  expect(screen.queryByText("Dear…")).toBeNull();
});
