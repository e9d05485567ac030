import { fireEvent, render, screen } from "@testing-library/react-native";
import { HeaderHeightContext } from "expo-router/react-navigation";
import { StyleSheet, Text } from "react-native";
import { hideKeyboard, showKeyboard } from "@/testing/phone/keyboard";
import { KeyboardScreen } from "./keyboard-screen";

/** A screen as high as the phone, less its header of 84 points and what lies under it. */
function openForm(height: number) {
  render(
    <HeaderHeightContext value={84}>
      <KeyboardScreen>
        <Text>Save</Text>
      </KeyboardScreen>
    </HeaderHeightContext>,
  );
  fireEvent(screen.root, "layout", { nativeEvent: { layout: { x: 0, y: 0, width: 390, height } } });
}
const room = () => StyleSheet.flatten(screen.root.props.style).paddingBottom;

afterEach(hideKeyboard);

test.each([
  ["a screen that reaches the lower edge", 760, 310],
  ["a tab, whose bar lies under the keyboard", 654, 204],
  ["one that ends above the keyboard", 400, 0],
])("%s makes room for the keyboard for as long as it is up", (_what, height, covered) => {
  openForm(height);
  expect(room()).toBe(0);
  showKeyboard();
  expect(room()).toBe(covered);
  hideKeyboard();
  expect(room()).toBe(0);
});

test("a screen that comes up while the keyboard is there makes room for it, too", () => {
  showKeyboard();
  openForm(760);
  expect(room()).toBe(310);
});
