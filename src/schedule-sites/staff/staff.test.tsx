/*
 * Opens the crew screen as the owner over sample data and checks the list, the map's messages and
 * the fallbacks. The clock is set before signing in, because the expected words depend on the
 * time. The sharing and position tables are changed through a colleague's hands before the screen
 * opens, so that its first read already sees the change.
 */
import { fireEvent, screen } from "expo-router/testing-library";
import { Linking, RefreshControl } from "react-native";
import { WebView } from "react-native-webview";
import { webPages } from "@/testing/phone/web-view";
import { open, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { points, sharings } from "../../../sample-server/areas/location/tables";

const business = sampleBusiness();
beforeEach(async () => {
  // A Thursday in work hours: at other times nobody is on the road.
  jest.setSystemTime(new Date("2026-03-05T15:00:00"));
  await business.signIn("owner");
});

test("the owner sees who is where, and the map shows the same people", async () => {
  // He has only just turned it on.
  business.colleague(({ add }) =>
    add(sharings, { _id: "ali", staffId: "ali", deviceId: "phone-of-ali", always: false }),
  );
  await open("/crew");
  expect(screen.getByLabelText(/^Ali, Nothing sent yet in work hours, Printing · Not on the app/)).toBeVisible();
  expect(screen.getByLabelText(/^Lachlan O'Brien, .*, Stopped sharing /)).toBeVisible();

  const [map] = webPages;
  // The map is spoken for first, as its page has to be listening before it is told of people.
  await map?.say("ready");
  // The array must match in full, so it also proves who is missing: Ali, who has sent nothing, and
  // Lachlan, who stopped sharing.
  expect(JSON.parse(map?.heard.at(-1) ?? "")).toEqual({
    people: [
      expect.objectContaining({
        id: "installer",
        where: expect.stringMatching(/^On the road · \d minutes ago$/),
        driving: true,
      }),
      expect.objectContaining({ id: "hamish", where: expect.stringMatching(/^At Wharfside Convention Centre · /) }),
      expect.objectContaining({ id: "tevita", name: "Tevita Fonoti", where: "Out and about · 2 hours ago" }),
    ],
  });

  await tap(/^Dan Kowalski/);
  // The latitude and longitude are joined by a comma, which is %2C once encoded.
  expect(Linking.openURL).toHaveBeenLastCalledWith(expect.stringContaining("query=-33.8851%2C151.1987"));

  await map?.fail();
  expect(screen.getByText(/^The map can't load just now/)).toBeVisible();
  // Only the map gives way to a message; the list goes on working.
  expect(screen.getByLabelText(/^Hamish McAllister/)).toBeVisible();
});

test("a finger on the map moves that, and doesn't pull the page down to refresh", async () => {
  await open("/crew");
  // Read anew at each call, since a touch renders the refresh control again with another value.
  const mayPull = () => screen.UNSAFE_getAllByType(RefreshControl).at(-1)?.props.enabled;
  const map = screen.UNSAFE_getByType(WebView);
  // The event is fired at the web view but handled by the frame around it, which the testing
  // library finds by walking up the tree.
  fireEvent(map, "touchStart");
  expect(mayPull()).toBe(false);
  fireEvent(map, "touchEnd");
  expect(mayPull()).toBe(true);
});

test("there is no map while nobody has sent anything", async () => {
  business.colleague(({ list, remove }) => {
    // Positions are removed along with the sharings, so nothing is left that could put somebody on
    // the map.
    for (const { _id } of list(sharings)) remove(sharings, _id);
    for (const { _id } of list(points)) remove(points, _id);
  });
  await open("/crew");
  expect(screen.getByText("Nobody's sharing yet")).toBeVisible();
  expect(webPages).toEqual([]);
});
