import { render, screen } from "@testing-library/react-native";
import { Badge } from "./badge";

it.each([
  [1, "1"],
  [99, "99"],
  [100, "99+"],
])("counts %s as %s", (count, words) => {
  render(<Badge count={count} />);
  expect(screen.getByText(words)).toBeOnTheScreen();
});

it("shows nothing for nothing", () => {
  render(<Badge count={0} />);
  expect(screen.toJSON()).toBeNull();
});
