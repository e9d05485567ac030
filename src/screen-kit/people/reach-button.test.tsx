/*
 * Draws the buttons, presses them by their spoken name and reads the link that reached
 * `Linking.openURL`, so that label and link are checked together. The travel time comes from the
 * query cache, which is filled before each test and emptied after it.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import type { ReactElement } from "react";
import { Linking } from "react-native";
import { queryCache } from "@/app-frame/reading/query-cache";
import { DirectionsButton } from "@/screen-kit/travel/directions-button";
import { inTheApp } from "@/testing/in-the-app";
import { ReachButton } from "./reach-button";

const draw = (button: ReactElement) => render(button, inTheApp);

beforeEach(() => {
  const time = { minutes: 25, usualMinutes: 25, km: 18, checkedAt: 0 };
  queryCache.setQueryData(["geo:travelTimes", "1 Quay St, Level 2, Manly"], { time });
});

afterEach(() => queryCache.clear());

it.each([
  ["call", "0412 345 678", "Call Sam", "tel:0412345678"],
  ["text", "0412 345 678", "Text Sam", "sms:0412345678"],
  ["email", "sam@zovri.example", "Email Sam", "mailto:sam@zovri.example"],
  [
    "directions",
    "1 Quay St, Level 2, Manly",
    "Directions to Sam, About 25 min by car with the traffic now, 18 km",
    expect.stringMatching(/destination=1%20Quay%20St%2C%20Level%202%2C%20Manly$/),
  ],
] as const)("%s to %s", (kind, to, said, link) => {
  draw(<ReachButton kind={kind} to={to} who="Sam" />);
  fireEvent.press(screen.getByRole("button", { name: said }));
  expect(Linking.openURL).toHaveBeenLastCalledWith(link);
});

// The cache holds the drive under the address on one line, with commas. "25 min" in the button's
// name shows that the three lines, broken in two ways, lead to that same entry.
it("leads to an address of several lines", () => {
  draw(<DirectionsButton to={"1 Quay St \n Level 2\r\nManly"} />);
  fireEvent.press(screen.getByRole("button", { name: "Directions, 25 min" }));
  expect(Linking.openURL).toHaveBeenLastCalledWith(
    expect.stringMatching(/destination=1%20Quay%20St%2C%20Level%202%2C%20Manly$/),
  );
});
