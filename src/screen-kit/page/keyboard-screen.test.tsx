import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { router } from "expo-router";
import { HeaderHeightContext } from "expo-router/react-navigation";
import { Keyboard, StyleSheet, Text } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { hideKeyboard, showKeyboard } from "@/testing/phone/keyboard";
import { open, settle, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { KeyboardScreen } from "./keyboard-screen";

const business = sampleBusiness();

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

describe("the keyboard", () => {
  const dismiss = jest.spyOn(Keyboard, "dismiss");

  async function openName() {
    await business.signIn("office");
    await open("/jobs/job-1042");
    fireEvent.press(screen.getByText("Brightwater Cafe: new shopfront"));
    await settle();
    dismiss.mockClear();
  }

  test("goes with the screen that it was up for", async () => {
    await openName();
    act(() => router.back());
    await settle();
    expect(dismiss).toHaveBeenCalled();
  });

  test("stays when a screen closes under the one that it is up for", async () => {
    await openName();
    await type("Name", "Brightwater");
    business.faults.set({ delay: 1000 });
    fireEvent.press(screen.getByLabelText("Save"));
    act(() => openScreen("/scan-job"));
    dismiss.mockClear();
    await settle(2000);
    expect(screen.queryByLabelText("Name", { includeHiddenElements: true })).toBeNull();
    expect(dismiss).not.toHaveBeenCalled();
  });
});
