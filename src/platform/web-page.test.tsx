/*
 * Drives the phone's `WebPage` through fake web views, which the tests make load, speak, stray or
 * end, and checks `belongsTo` by itself as well. Two rules run through it: messages pass only
 * while the origin matches, and a view that has gone astray or ended is replaced by a new one
 * under a new `key`.
 */
import { render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { webPages } from "@/testing/phone/web-view";
import { WebPage } from "./web-page";
import { belongsTo, type PageSource, type WebPageHandle } from "./web-page-rules";

const OURS = "https://zovri.example/mobile/call";

function open(page: PageSource) {
  const heard = jest.fn();
  const followed = jest.fn();
  const handle = createRef<WebPageHandle>();
  render(<WebPage ref={handle} page={page} onMessage={heard} onLink={followed} />);
  return { heard, followed, post: (text: string) => handle.current?.post(text) };
}

/**
 * Ask again after anything that may reopen the page: a view held from before is then the old one.
 * Two at once are an error as well, so a new view has to replace the old.
 */
const onScreen = () => {
  const [page] = webPages;
  if (!page || webPages.length > 1) throw new Error(`There are ${webPages.length} pages on the screen.`);
  return page;
};

test.each([
  ["the page itself", OURS, true],
  ["a frame of somebody else in it", "https://ads.example/frame", false],
  ["a name that begins like ours", "https://zovri.example.evil/mobile/call", false],
  ["our name as a user's", "https://zovri.example@evil.example/mobile/call", false],
  ["HTML without an address", "about:blank", false],
])("a message of %s is heard: %s", async (_who, from, isHeard) => {
  const { heard } = open({ address: `${OURS}?theme=dark` });
  await onScreen().say("hello", from);
  expect(heard.mock.calls).toEqual(isHeard ? [["hello"]] : []);
});

test("the page hears the app, and what has come up in its place doesn't", () => {
  const { post } = open({ address: OURS });
  const page = onScreen();
  post('a "token"\n');
  // Changed without an arrival, so `WebPage` notices nothing, and only the `location.origin` check
  // within the injected script holds the text back.
  page.address = "https://zovri.example@evil.example/mobile/call";
  post("another");
  expect(page.heard).toEqual(['a "token"\n']);
});

// The second row strays within its own origin: /app is not the address that the HTML was given as
// its base.
test.each<[PageSource, string, string]>([
  [{ address: OURS }, "https://evil.example/", OURS],
  [
    { html: "<a href='/app'>Jobs</a>", base: "https://zovri.example" },
    "https://zovri.example/app",
    "https://zovri.example",
  ],
])("%j is gone back to from %s, which the phone followed before the app could say no", async (page, link, address) => {
  const { post } = open(page);
  await onScreen().arriveAt(link);
  expect(onScreen().address).toBe(address);
  post("hello");
  expect(onScreen().heard).toEqual(["hello"]);
});

test("a place within HTML is no other page", async () => {
  open({ html: "<a href='#end'>On</a>", base: "https://zovri.example" });
  const page = onScreen();
  await page.arriveAt("https://zovri.example/#end");
  expect(onScreen()).toBe(page);
});

test("a page that the phone has ended is opened anew, unless something else takes its place", async () => {
  open({ html: "A document" });
  const ended = onScreen();
  await ended.end();
  expect(onScreen()).not.toBe(ended);

  const failed = jest.fn();
  // With `onFail` given, it takes the place of reopening.
  screen.rerender(<WebPage page={{ html: "A film" }} onFail={failed} />);
  await onScreen().end();
  expect(failed).toHaveBeenCalledTimes(1);
});

test("the page goes on to its own addresses; a link elsewhere is left to the caller", async () => {
  const { followed } = open({ address: `${OURS}?theme=dark` });
  // /mobile/call/ended begins with the page's own path, and the query plays no part; /app/jobs
  // shares only the origin.
  expect(await onScreen().goTo(`${OURS}/ended`)).toBe(true);
  expect(await onScreen().goTo("https://zovri.example/app/jobs")).toBe(false);
  expect(followed.mock.calls).toEqual([["https://zovri.example/app/jobs"]]);
});

const HANDED: PageSource = { html: "<a href='/app'>Jobs</a>", base: "https://zovri.example" };

// For an address, origin and beginning of the path must both fit; for HTML, only its base or
// about:blank will do.
test.each<[PageSource, string, boolean]>([
  [{ address: OURS }, "https://evil.example/mobile/call", false],
  [{ address: OURS }, "https://zovri.example@evil.example/mobile/call", false],
  [{ address: OURS }, "http://zovri.example/mobile/call", false],
  [{ address: OURS }, "https://zovri.example/mobile/other", false],
  [{ address: OURS }, "javascript:alert(1)", false],
  [HANDED, "https://zovri.example/", true],
  [HANDED, "https://zovri.example/app", false],
  [HANDED, "about:blank", true],
  [HANDED, "zovri-action://add-purchase-order/1", false],
  [{ html: "" }, "about:blank", true],
  [{ html: "" }, "https://zovri.example/", false],
])("%j may go to %s by itself: %s", (page, address, isAllowed) => expect(belongsTo(page, address)).toBe(isAllowed));
