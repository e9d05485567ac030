import {
  asStarted,
  BAR_SCREENS,
  type BarKey,
  badgeText,
  barFor,
  moreCount,
  moveLeft,
  putOn,
  tidyBar,
} from "./bar-screens";

const only =
  (...pages: string[]) =>
  (page: string) =>
    pages.includes(page);
const screens = (...keys: BarKey[]) => BAR_SCREENS.filter(({ key }) => keys.includes(key));

test.each([
  ["repeats and a fourth", ["inbox", "inbox", "jobs", "chat", "calendar"], ["inbox", "jobs", "chat"]],
  ["an empty bar", [], []],
  ["words that name no screen", ["money", 7, null], []],
  ["no list", "jobs", null],
])("a kept bar with %s", (_case, kept, tidied) => {
  expect(tidyBar(kept)).toEqual(tidied);
});

test("a picked screen that the role lacks is neither on the bar nor off it", () => {
  const { inRole, onBar, offBar } = barFor(["jobs", "calendar", "inbox"], only("jobs", "shared-inbox"));
  expect(onBar.map(({ key }) => key)).toEqual(["jobs", "inbox"]);
  expect(offBar.map(({ key }) => key)).toEqual(["search", "assistant"]);
  expect(inRole).toHaveLength(4);
});

test.each([
  [undefined, undefined],
  [0, undefined],
  [99, "99"],
  [100, "99+"],
])("the badge for %p is %p", (count, text) => {
  expect(badgeText(count)).toBe(text);
});

test("More counts what waits there, and the screens that are off the bar", () => {
  const counts = { unreadNotifications: 2, possibleJobs: 1, needsTriage: 4, chatUnread: 0, generalUnread: 9 };
  expect(moreCount(counts, screens("inbox", "chat"))).toBe(7);
  expect(moreCount(counts, screens("search"))).toBe(3);
  expect(moreCount(undefined, screens("inbox"))).toBe(0);
});

test("the bar takes three, and a screen moves one place to the left", () => {
  expect(putOn(["jobs", "chat"], "inbox")).toEqual(["jobs", "chat", "inbox"]);
  expect(putOn(["jobs", "chat"], "chat")).toEqual(["jobs", "chat"]);
  expect(putOn(["jobs", "search", "chat"], "inbox")).toEqual(["jobs", "search", "chat"]);
  expect(moveLeft(["jobs", "search", "assistant"], 2)).toEqual(["jobs", "assistant", "search"]);
  expect(moveLeft(["jobs", "search", "assistant"], 0)).toEqual(["jobs", "search", "assistant"]);
  expect(moveLeft(["jobs", "search"], 2)).toEqual(["jobs", "search"]);
});

test("a bar is as it started when it holds what the role may have of the first choice", () => {
  expect(asStarted(["search", "assistant"], screens("search", "assistant", "chat"))).toBe(true);
  expect(asStarted(["assistant", "search"], screens("search", "assistant"))).toBe(false);
});
