import { render, screen } from "@testing-library/react-native";
import type { ComponentProps } from "react";
import { inTheApp } from "@/testing/in-the-app";
import { Field } from "./field";

test.each<[string, ComponentProps<typeof Field>, boolean]>([
  ["filled", { value: "1200" }, true],
  ["filled, with a name of its own", { value: "1200", accessibilityLabel: "Back wall: Width" }, true],
  ["empty, with an example in it", { value: "", placeholder: "1200" }, true],
  // It says its name already.
  ["empty", { value: "" }, false],
])("a field that is %s, %j, takes its name from the label above it: %s", (_, field, isNamed) => {
  render(<Field label="Width" {...field} />, inTheApp);
  const { accessibilityLabelledBy = [] } = screen.getByLabelText(field.accessibilityLabel ?? "Width").props;
  const { nativeID } = screen.getByText("Width").props;
  expect([accessibilityLabelledBy].flat()).toEqual(isNamed ? [nativeID] : []);
  expect(nativeID !== undefined).toBe(isNamed);
});
