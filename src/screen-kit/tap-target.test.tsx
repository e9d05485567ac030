import { render, screen, userEvent } from "@testing-library/react-native";
import { StyleSheet } from "react-native";
import type { ReactTestInstance } from "react-test-renderer";
import { Button } from "./button";
import { Row } from "./row";
import { TapArea } from "./tap-area";
import { Toggle } from "./toggle";

const [open, tick] = [jest.fn(), jest.fn()];
const finger = userEvent.setup();

beforeEach(() => jest.clearAllMocks());

/** What the phone finds under a finger beside the words of something disabled: what fills that, else what is around it. */
function besideWords(target: ReactTestInstance): ReactTestInstance {
  const isDrawn = ({ type }: ReactTestInstance) => typeof type === "string";
  const [inside] = target.findAll((one) => isDrawn(one) && one.props.style === StyleSheet.absoluteFill);
  let found = inside ?? target.parent;
  while (found && !isDrawn(found)) found = found.parent;
  return found ?? target;
}

it.each([
  ["a busy button", <Button key="" label="Tick" busy onPress={tick} />, 0],
  ["a small target that rests", <TapArea key="" accessibilityLabel="Tick" disabled onPress={tick} />, 0],
  ["a row that rests", <Row key="" title="Tick" disabled onPress={tick} />, 0],
  ["a switch that rests", <Toggle key="" accessibilityLabel="Tick" disabled onValueChange={tick} />, 0],
  ["one that only says something", <TapArea key="" accessibilityLabel="Tick" disabled />, 1],
])("%s and the row around it", async (_, inner, opened) => {
  render(<Row title="Install" onPress={open} right={inner} />);
  const target = screen.getByLabelText("Tick");
  expect(target).toBeDisabled();
  await finger.press(besideWords(target));
  expect(open).toHaveBeenCalledTimes(opened);
  expect(tick).not.toHaveBeenCalled();
});
