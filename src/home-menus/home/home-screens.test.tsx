import { act, fireEvent, screen } from "expo-router/testing-library";
import { Dimensions } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { readJson } from "@/platform/json-file";
import { phoneFiles } from "@/testing/phone/file-system";
import { photoPicker } from "@/testing/phone/image-picker";
import { alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { resetHome } from "./home-store";
import type { KeptHome } from "./kept-home";

const business = sampleBusiness();
const kept = () => readJson("home-screen.json") as KeptHome;

beforeEach(async () => {
  const window = { width: 360, height: 740, scale: 1, fontScale: 1 };
  Dimensions.set({ window, screen: window });
  await business.signIn("owner");
  act(resetHome);
});

test("a first start without an answer shows a Home that stays, and keeps nothing", async () => {
  await business.signIn("installer");
  business.faults.set({ fail: 503, paths: ["orgs:myRole", "reports:homeMe"] });
  await open("/");
  await settle(8_000);
  for (let seconds = 0; seconds < 12; seconds += 1) {
    expect(screen.getByLabelText(/^Page 1 of/)).toBeVisible();
    await settle(1_000);
  }
  expect(screen.queryByLabelText("Change Home")).toBeNull();
  expect(kept()).toEqual({});

  business.faults.set();
  expect(screen.queryByTestId("resting")).toBeNull();
  void refreshReads();
  while (!screen.queryByLabelText("Change Home")) await settle(5);
  // The installers' own icons have taken the places of others.
  expect(screen.getByTestId("resting")).toBeTruthy();
});

test("Home can be arranged where the server refuses to tell whose it is", async () => {
  business.faults.set({ fail: 403, paths: ["orgs:myRole", "reports:homeMe"] });
  await open("/");
  await settle(8_000);
  expect(screen.getByLabelText("Change Home")).toBeVisible();
});

/** As the phone tells it. */
async function isDrawn(part: ReturnType<typeof screen.getByText>, height: number) {
  fireEvent(part, "layout", { nativeEvent: { layout: { height } } });
  await settle(300);
}

test("what a longer list leaves no room for moves on once, outside of arranging, and stays there", async () => {
  const pageOfTodos = () => kept().pages?.findIndex((page) => page.some(({ id }) => id.startsWith("widget:todos")));
  await open("/");
  await settle(1_000);
  await isDrawn(screen.getByTestId("pages"), 560);
  await isDrawn(screen.getByText("My to-dos"), 300);
  await isDrawn(screen.getByText("Needs a reply"), 200);
  expect(kept()).toEqual({});

  await tap("Change Home");
  await isDrawn(screen.getByText("Needs a reply"), 600);
  expect(kept()).toEqual({});
  await tap("Done");
  expect(pageOfTodos()).toBe(3);
  await isDrawn(screen.getByText("Needs a reply"), 200);
  expect(pageOfTodos()).toBe(3);
});

test("an alert that is put off has gone, whatever the server says of it", async () => {
  const server = globalThis.fetch;
  globalThis.fetch = async (address, request) => {
    const reply = await server(address, request);
    return String(request?.body).includes("checks:snoozeAlert") ? Response.json({ value: null }) : reply;
  };
  await open("/");
  await settle(1_000);
  const before = screen.getAllByLabelText("Remind me in 1 hour");
  fireEvent.press(before[0] as (typeof before)[number]);
  await settle(1_000);
  expect(alertTitles()).toEqual([]);
  expect(screen.getAllByLabelText("Remind me in 1 hour")).toHaveLength(before.length - 1);
});

test("on slow signal one alert after another is acknowledged, each of them once", async () => {
  await open("/");
  await settle(1_000);
  business.faults.set({ delay: 4_000, paths: ["checks:claimMany"] });
  for (const chip of screen.getAllByLabelText("Acknowledge").slice(0, 2)) {
    fireEvent.press(chip);
    fireEvent.press(chip);
    await settle(200);
  }
  await settle(4_000);
  const claimed = business.calls("checks:claimMany").map(({ alertIds }) => alertIds);
  expect(claimed).toHaveLength(2);
  expect(new Set(claimed.flat()).size).toBe(2);
});

async function openOverHome(path: "/home-add" | "/home-background") {
  await open("/");
  await settle(1_000);
  act(() => openScreen(path));
  await settle(1_000);
}

test("a widget goes on top of the page, as often as the user likes; two quick taps put it there once", async () => {
  await openOverHome("/home-add");
  await tap("Add Needs a reply", 2);
  const [first = [], ...others] = kept().pages ?? [];
  expect(first[0]).toMatchObject({ widget: "replies", size: "list" });
  // One of them was there from the start.
  expect([first, ...others].flat().filter(({ id }) => id.startsWith("widget:replies"))).toHaveLength(2);
});

test("an app is offered until it is on Home, and goes behind the other apps", async () => {
  await openOverHome("/home-add");
  expect(screen.queryByLabelText(/^Put Inbox on/)).toBeNull();
  await tap("Put Materials on page 1");
  expect(kept().pages?.[0]?.at(-1)).toMatchObject({ app: "materials" });
  act(() => openScreen("/home-add"));
  await settle(1_000);
  expect(screen.queryByLabelText(/^Put Materials on/)).toBeNull();
});

const photos = () => [...phoneFiles.keys()].filter((uri) => uri.includes("home-background-"));

function pick(uri: string, isThere = true) {
  photoPicker.picks = [{ uri, width: 4, height: 3 }];
  if (isThere) phoneFiles.set(uri, "a photo");
}

test("the user's own photo stays on the phone for as long as it is Home's background", async () => {
  await openOverHome("/home-background");
  pick("file:///cache/van.PNG");
  await tap("Choose a photo");
  expect(kept().wallpaper).toEqual({ kind: "photo", uri: photos()[0], dim: 0.25 });
  expect(photos()).toEqual([expect.stringMatching(/\.PNG$/)]);

  await tap("Darker");
  await tap("Soft");
  pick("file:///cache/team.gif");
  await tap("Choose a different photo");
  expect(photos()).toEqual([expect.stringMatching(/\.jpg$/)]);
  const second = { kind: "photo", uri: photos()[0], dim: 0.45, soft: true };
  expect(kept().wallpaper).toEqual(second);

  pick("file:///cache/gone.jpg", false);
  await tap("Choose a different photo");
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(kept().wallpaper).toEqual(second);

  user.answers = ["Put it back"];
  await tap("Put Home back how it was");
  expect(kept()).toEqual({});
  expect(photos()).toEqual([]);
});
