import { render, screen } from "@testing-library/react-native";
import { inTheApp } from "@/testing/in-the-app";
import { Field } from "./field";

test("a filled field is named by the label above it, unless it has a name of its own", () => {
  render(
    <>
      <Field label="Width" value="1200" />
      <Field label="Height" accessibilityLabel="Back wall: Height" value="600" />
    </>,
    inTheApp,
  );
  const { accessibilityLabelledBy } = screen.getByDisplayValue("1200").props;
  expect(accessibilityLabelledBy).toBeTruthy();
  expect(screen.getByText("Width").props.nativeID).toBe(accessibilityLabelledBy);
  expect(screen.getByDisplayValue("600")).toHaveAccessibleName("Back wall: Height");
});
