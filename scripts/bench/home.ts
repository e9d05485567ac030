/*
 * Measures Home in three ways: the frames while an app is dragged over its pages, the time until
 * it is drawn after a start, and the modules of other screens that run before it. The first two
 * compare a light case with a heavy one on a slowed page, where carryOver and firstDrawn each
 * return the timed part as a function that closes the page at its end. The third run comes after
 * these, and compares the modules that ran with those that the route files import.
 */
import { readdirSync, readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import type { HomeItem, HomePages, WidgetSize } from "@/home-menus/home/home-items";
import { drawnAfterStart, inTurns, onPreview, STARTS, slowDown, watchFrames } from "./preview-build";
import { onNamedModules } from "./started-modules";

const apps = (keys: string) => keys.split(" ").map((app): HomeItem => ({ id: `app:${app}`, kind: "app", app }));
const widget = (key: string, size: WidgetSize): HomeItem => ({
  id: `widget:${key}:1`,
  kind: "widget",
  widget: key,
  size,
});
const FULL: HomePages = [
  [
    widget("assistant", "bar"),
    ...apps("new-job inbox requests jobs approvals calendar chat todos progress installs notifications phone"),
  ],
  [widget("business", "wide"), widget("upcoming", "list"), ...apps("equipment materials products")],
  apps("print-queue search chats analytics people companies venues purchases gallery staff templates guides"),
];
/**
 * As many pages as FULL, so that both drags take the same path and differ only in what lies on the
 * pages.
 */
const ALMOST_EMPTY: HomePages = [apps("new-job"), apps("jobs"), apps("search")];

const EMPTY_TAB = { address: "/find", sign: 'input[placeholder^="Jobs, people"]' };
const HOME = { address: "/", sign: '[aria-label="New job"]' };

/** Carrying an app over full pages, and the first thing that a user sees of the app, as on a cheap phone. */
export async function homeSpeed(): Promise<string[]> {
  const speed = await onPreview(async (open) => {
    const carried = await inTurns(
      async () => carryOver(await open("owner"), ALMOST_EMPTY),
      async () => carryOver(await open("owner"), FULL),
      // Each has hundreds of frames.
      2,
    );
    const started = await inTurns(
      async () => firstDrawn(await open("owner"), EMPTY_TAB),
      async () => firstDrawn(await open("owner"), HOME),
      STARTS,
    );
    return [
      `Home; processor slowed four times, the middle of ${STARTS} starts, and of the frames of two rounds`,
      `  a frame while an app is carried over three pages with one app each, and over full ones  ${carried.beside("frames", 1.2)}`,
      `  an empty tab drawn after the start, and Home  ${started.beside("drawn", 1.3)}`,
    ];
  });
  const others = await onNamedModules(async (before) => {
    // The names have to be written as modulesOfOtherScreens writes them, from src/ to .tsx, or
    // nothing would match and the count would be 0.
    const started = new Set(await before('[aria-label="New job"]', "owner"));
    return modulesOfOtherScreens().filter((name) => started.has(name));
  });
  return [...speed, `  modules of other screens that run before it: ${others.length} (aim: 0) ${others.join(" ")}`];
}

/** Carries an app over every page, from the first to the last, and answers how long the frames took. */
async function carryOver(page: Page, pages: HomePages): Promise<() => Promise<{ frames: number[] }>> {
  // The layout has to be in storage before the app's own scripts run. Both cases get the same list
  // of known apps, all those of FULL without the widgets, so only the pages differ.
  await page.addInitScript(
    (kept) => window.sessionStorage.setItem("file:home-screen.json", kept),
    JSON.stringify({ pages, known: FULL.flat().flatMap((item) => (item.kind === "app" ? item.app : [])) }),
  );
  await page.goto("/");
  const app = page.getByRole("button", { name: "New job" });
  await app.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    await app.hover();
    // The button stays down until the page is closed: holding it brings up Done, and every later
    // move of the mouse carries the app along.
    await page.mouse.down();
    await page.getByRole("button", { name: "Done", exact: true }).waitFor();

    const frames: number[] = [];
    // The keys count from 0 and the labels from 1.
    for (const number of pages.keys()) {
      await page.locator(`[aria-label^="Page ${number + 1} of"][aria-selected="true"]`).waitFor();
      // It still moves in.
      await page.waitForTimeout(1_000);
      // Four places with 12 steps to each make 48 moves on a page, and 144 over three pages. Only
      // these are watched, not the wait before them.
      const watched = await watchFrames(page, "body", async () => {
        for (const y of [200, 500]) for (const x of [330, 60]) await page.mouse.move(x, y, { steps: 12 });
      });
      frames.push(...watched.frames);
      // At the right edge the app goes on to the next page, whose label the next round waits for.
      // The move stands outside watchFrames, so the frames of turning the page don't count.
      await page.mouse.move(388, 400);
    }
    await page.context().close();
    return { frames };
  };
}

async function firstDrawn(page: Page, { address, sign }: typeof HOME): Promise<() => Promise<{ drawn: number }>> {
  return async () => {
    await slowDown(page);
    // By default goto would wait for the load event, when the sign may long be drawn. With commit
    // it comes back as soon as the new page begins, and nothing is opened ahead, since the start
    // itself is measured.
    await page.goto(address, { waitUntil: "commit" });
    const drawn = await drawnAfterStart(page, sign);
    await page.context().close();
    return { drawn };
  };
}

/** Each route hands over to the module of its screen. */
const modulesOfOtherScreens = (): string[] =>
  readdirSync("src/routes", { recursive: true, encoding: "utf8" })
    .filter((route) => route.endsWith(".tsx") && !route.endsWith("_layout.tsx") && !route.includes("(home)"))
    .flatMap((route) => [...readFileSync(`src/routes/${route}`, "utf8").matchAll(/from "@\/(.+)"/g)])
    .map(([, name]) => `src/${name}.tsx`);

if (require.main === module) homeSpeed().then((lines) => console.log(lines.join("\n")));
