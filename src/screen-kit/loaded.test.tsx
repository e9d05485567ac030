import { fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Text, TextInput } from "react-native";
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

it("leaves an answer on screen when a later read fails, unless it is only worth seeing live", () => {
  const show = (live: boolean) => (
    <Loaded read={{ data: "Printing", error: new Error("Can't reach Zovri."), refetch }} live={live}>
      {(words) => <Text>{words}</Text>}
    </Loaded>
  );
  render(show(false));
  expect(screen.getByText("Printing")).toBeOnTheScreen();
  screen.rerender(show(true));
  expect(screen.queryByText("Printing")).toBeNull();
  expect(screen.getByRole("button", { name: "Try again" })).toBeOnTheScreen();
});

function Composer() {
  const [text, setText] = useState("");
  return <TextInput accessibilityLabel="Message" value={text} onChangeText={setText} />;
}

it("brings what was typed back with the next answer", () => {
  const show = (error: Error | null) => (
    <Loaded read={{ data: "A chat", error, refetch }} live>
      {() => <Composer />}
    </Loaded>
  );
  render(show(null));
  fireEvent.changeText(screen.getByLabelText("Message"), "On my way");
  screen.rerender(show(new Error("Can't reach Zovri.")));
  expect(screen.queryByLabelText("Message")).toBeNull();
  screen.rerender(show(null));
  expect(screen.getByLabelText("Message")).toHaveDisplayValue("On my way");
});
