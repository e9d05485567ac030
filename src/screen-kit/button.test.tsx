import { fireEvent, render, screen } from "@testing-library/react-native";
import { Button } from "./button";

it.each([
  [{ busy: true }, { busy: true, disabled: true }, 1],
  [{ disabled: true }, { busy: false, disabled: true }, 0.45],
])("takes no taps when %o", (state, said, opacity) => {
  const send = jest.fn();
  render(<Button label="Send" detail="To Sam" onPress={send} {...state} />);
  const button = screen.getByRole("button", { name: "Send, To Sam", ...said });
  expect(button).toHaveStyle({ opacity });
  fireEvent.press(button);
  expect(send).not.toHaveBeenCalled();
});
