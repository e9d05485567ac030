import { fireEvent, render, screen } from "@testing-library/react-native";
import { queryCache } from "@/app-frame/reading/query-cache";
import { inTheApp } from "@/testing/in-the-app";
import { Fact } from "./fact";

afterEach(() => queryCache.clear());

it.each([
  ["Phone", "Add phone"],
  ["ABN", "Add ABN"],
  ["Xero contact", "Add xero contact"],
])("%s without a value reads %s", (label, words) => {
  const add = jest.fn();
  render(<Fact label={label} onPress={add} />, inTheApp);
  fireEvent.press(screen.getByText(words));
  expect(add).toHaveBeenCalledTimes(1);
  expect(screen.getByRole("button", { name: `${label}, add` })).toBeOnTheScreen();
});

it("opens its value, and changes it by the pencil", () => {
  const [open, change] = [jest.fn(), jest.fn()];
  render(<Fact label="ABN" value="51 824" onOpen={open} onPress={change} opens="Copy" />, inTheApp);
  fireEvent.press(screen.getByRole("button", { name: "Change abn" }));
  expect([open, change].map((action) => action.mock.calls.length)).toEqual([0, 1]);
  fireEvent.press(screen.getByRole("button", { name: "ABN, 51 824" }));
  expect([open, change].map((action) => action.mock.calls.length)).toEqual([1, 1]);
});

it("is one stop for a screen reader, though its value can be picked as text", () => {
  render(<Fact label="Phone" value="0400 555 016" onOpen={jest.fn()} />, inTheApp);
  expect(screen.getByRole("button", { name: "Phone, 0400 555 016" })).toBeOnTheScreen();
  expect(screen.getByText("0400 555 016")).toHaveProp("importantForAccessibility", "no");
});

it("has nothing to open without a value, and nothing to tap without an action", () => {
  render(<Fact label="Phone" onOpen={jest.fn()} />, inTheApp);
  expect(screen.getByText("—")).toBeOnTheScreen();
  expect(screen.queryByRole("button")).toBeNull();
});

it("says how long the drive takes now", () => {
  const time = { minutes: 40, usualMinutes: 25, km: 18, checkedAt: 0 };
  queryCache.setQueryData(["geo:travelTimes", "1 Quay St, Manly"], { time, from: "the workshop" });
  render(<Fact label="Address" value="Manly" drive={"1 Quay St\nManly"} note="Use the dock" />, inTheApp);
  expect(screen.getByText("40 min drive now")).toBeOnTheScreen();
  expect(
    screen.getByLabelText(
      "Address, Manly. About 40 min by car with the traffic now (usually 25 min), 18 km from the workshop. Use the dock",
    ),
  ).toBeOnTheScreen();
});
