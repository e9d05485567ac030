/*
 * Checks what a row tells a screen reader: its joined label, its role and its named long press.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Row } from "./row";

// Subtitle and its end are joined by " · " first, then the parts by ", "; absent ones leave no
// stray comma.
it.each([
  [{ title: "Bakery", meta: "3 lines", detail: "$40" }, "Bakery, 3 lines, $40"],
  [{ title: "Bakery", subtitle: "JP12", subtitleEnd: "$40" }, "Bakery, JP12 · $40"],
  [{ title: "Bakery", subtitle: "Shopfront", right: <></>, rightLabel: "2 unread" }, "Bakery, Shopfront, 2 unread"],
])("is read out without gaps: %o", (row, said) => {
  render(<Row {...row} />);
  expect(screen.getByLabelText(said)).toBeOnTheScreen();
  expect(screen.queryByRole("button")).toBeNull();
});

it("offers its long press by name", () => {
  const [open, move] = [jest.fn(), jest.fn()];
  render(<Row title="Bakery" onPress={open} onLongPress={move} holdLabel="Move to folder" />);
  const row = screen.getByRole("button", { name: "Bakery" });
  expect(row.props.accessibilityActions).toEqual([{ name: "longpress", label: "Move to folder" }]);
  // Raised as a screen reader does it, without a touch; it must reach `onLongPress` alone.
  fireEvent(row, "accessibilityAction", { nativeEvent: { actionName: "longpress" } });
  expect(move).toHaveBeenCalledTimes(1);
  expect(open).not.toHaveBeenCalled();
});
