import { fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { Section } from "./section";

const draw = (fold: "open" | "closed" | undefined, remember?: string) =>
  render(
    <Section title="Details" note="From the quote" action={<Text>Add</Text>} fold={fold} remember={remember}>
      <Text>Body</Text>
    </Section>,
  );
const shown = () => ["From the quote", "Add", "Body"].filter((words) => screen.queryByText(words));
const tapHeading = () => fireEvent.press(screen.getByRole("button", { name: "Details" }));

it("shows only its heading while folded", () => {
  draw("closed");
  expect(shown()).toEqual([]);
  expect(screen.getByRole("button", { name: "Details", expanded: false })).toBeOnTheScreen();
  tapHeading();
  expect(shown()).toEqual(["From the quote", "Add", "Body"]);
});

it("stays as the user left it, on this screen and the next", () => {
  draw("closed", "details:1");
  tapHeading();
  screen.unmount();

  draw("closed", "details:1");
  expect(shown()).toContain("Body");
  tapHeading();
  screen.unmount();

  draw("open", "details:1");
  expect(shown()).toEqual([]);
  screen.unmount();

  // Nobody could open it again here.
  draw(undefined, "details:1");
  expect(shown()).toContain("Body");
  screen.unmount();

  draw("open", "details:2");
  expect(shown()).toContain("Body");
});
