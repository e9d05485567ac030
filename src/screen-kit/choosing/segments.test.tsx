import { render, screen, userEvent } from "@testing-library/react-native";
import { Segments } from "./segments";

it("holds only the chips that have words for it, and reads out what counts", async () => {
  jest.useFakeTimers();
  const finger = userEvent.setup();
  const [pick, hold] = [jest.fn(), jest.fn()];
  render(
    <Segments
      options={[
        { key: "all", label: "All", count: 0 },
        { key: "mine", label: "Mine", count: 3 },
      ]}
      value="all"
      onChange={pick}
      onLongPress={hold}
      holdLabel={(key) => (key === "mine" ? "Rename" : undefined)}
    />,
  );
  const all = screen.getByRole("button", { name: "All", selected: true });
  const mine = screen.getByRole("button", { name: "Mine, 3", selected: false });
  await finger.longPress(all);
  expect(hold).not.toHaveBeenCalled();
  await finger.longPress(mine);
  expect(hold.mock.calls).toEqual([["mine"]]);
  await finger.press(all);
  expect(pick.mock.calls).toEqual([["all"]]);
});
