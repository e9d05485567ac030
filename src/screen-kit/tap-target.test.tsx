import { render, screen, userEvent } from "@testing-library/react-native";
import { StyleSheet } from "react-native";
import type { ReactTestInstance } from "react-test-renderer";
import { Button } from "./button";
import { Row } from "./row";
import { TapArea } from "./tap-area";

const [open, tick] = [jest.fn(), jest.fn()];
const finger = userEvent.setup();

beforeEach(() => jest.clearAllMocks());

const row = () => screen.getByLabelText(/^Install/);

/** What the phone finds under a finger beside the words of a disabled button: what fills that, else the row. */
const besideWords = (target: ReactTestInstance) =>
  target.findAll(({ type, props }) => typeof type === "string" && props.style === StyleSheet.absoluteFill)[0] ?? row();

it.each([
  ["a busy button", <Button key="" label="Tick" busy onPress={tick} />, 0],
  ["a small target that rests", <TapArea key="" accessibilityLabel="Tick" disabled onPress={tick} />, 0],
  ["a row that rests", <Row key="" title="Tick" disabled onPress={tick} />, 0],
  ["one that only says something", <TapArea key="" accessibilityLabel="Tick" disabled />, 1],
])("%s and the row around it", async (_, inner, opened) => {
  render(<Row title="Install" onPress={open} right={inner} />);
  const target = screen.getByLabelText("Tick");
  expect(target).toBeDisabled();
  await finger.press(besideWords(target));
  expect(open).toHaveBeenCalledTimes(opened);
  expect(tick).not.toHaveBeenCalled();
});
