import { render, screen } from "@testing-library/react-native";
import { Text, type ViewProps } from "react-native";
import type { ReactTestInstance } from "react-test-renderer";
import { inTheApp } from "@/testing/in-the-app";
import { Announced } from "./announced";
import { Section } from "./section";
import { Sheet } from "./sheet";
import { useSaid } from "./toast";

// Only the real ones hand on what Android is given.
jest.unmock("react-native/Libraries/Components/View/View");
jest.unmock("react-native/Libraries/Text/Text");

/** The views that say so of themselves, as Android is given them. */
const viewsThat = (saysSo: (props: ViewProps) => boolean) =>
  screen.UNSAFE_root.findAll(({ type, props }) => typeof type === "string" && saysSo(props));

/** Whether Android draws it as a view that holds what is in it, whatever it looks like. */
const isDrawn = ({ type, props }: ReactTestInstance) =>
  String(type) === "RCTText" || props.accessible === true || props.collapsable === false;

test.each([
  ["a section", <Section key="" title="When" />],
  ["a section with a name cut", <Section key="" title="Quote.pdf" oneLine />],
  [
    "a sheet",
    <Sheet key="" title="When" onClose={() => {}} footer={null}>
      {null}
    </Sheet>,
  ],
])("the heading of %s is one on Android", (_what, element) => {
  render(element, inTheApp);
  expect(viewsThat(({ accessibilityRole }) => accessibilityRole === "header").map(isDrawn)).toEqual([true]);
});

const speaks = ({ accessibilityLiveRegion }: ViewProps) => accessibilityLiveRegion === "polite";

function Moved() {
  const { say, message, bar } = useSaid();
  if (!message) say({ text: "Moved", actions: [{ label: "Undo", run: () => {} }] });
  return bar;
}

test("a message speaks on Android as soon as it comes up", () => {
  render(<Moved />);
  expect(viewsThat(speaks).map(isDrawn)).toEqual([true]);
});

test("what the screen opened with speaks once it changes, and then each time", () => {
  const count = (done: number) => (
    <Announced from={String(done)}>
      <Text>{done} done</Text>
    </Announced>
  );
  render(count(1));
  expect(viewsThat(speaks)).toEqual([]);
  for (const done of [2, 1]) {
    screen.rerender(count(done));
    expect(viewsThat(speaks)).toHaveLength(1);
  }
});
