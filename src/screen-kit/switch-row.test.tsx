import { render, screen } from "@testing-library/react-native";
import { SwitchRow } from "./switch-row";

it("stays the same element while it saves, so that a screen reader keeps its place", () => {
  const row = (saving: boolean) => <SwitchRow title="Rings" on onChange={() => {}} disabled={saving} />;
  render(row(false));
  const before = screen.getByRole("switch", { name: "Rings" });
  screen.rerender(row(true));
  expect(screen.getByRole("switch")).toBe(before);
  expect(before).toBeDisabled();
});
