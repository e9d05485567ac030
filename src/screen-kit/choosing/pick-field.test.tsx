import { render, screen } from "@testing-library/react-native";
import { PickField } from "./pick-field";

it("reads out its value, or that there is one to pick", () => {
  render(<PickField label="Stage" value="Artwork" onPress={jest.fn()} />);
  expect(screen.getByRole("button", { name: "Stage: Artwork" })).toBeOnTheScreen();
  screen.rerender(<PickField label="Stage" onPress={jest.fn()} />);
  expect(screen.getByRole("button", { name: "Stage: Pick one" })).toBeOnTheScreen();
  screen.rerender(<PickField label="Stage" value="Artwork" onPress={jest.fn()} disabled />);
  expect(screen.queryByRole("button")).toBeNull();
  expect(screen.getByLabelText("Stage: Artwork")).toBeOnTheScreen();
});
