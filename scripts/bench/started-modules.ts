import { execFileSync } from "node:child_process";
import type { Browser, Route } from "playwright-core";
import { openBrowser, openPhone, type PhoneOptions } from "../../browser-tests/phone";
import { startPreview } from "../../sample-server/engine/preview";
import { createSampleServer } from "../../sample-server/server";

const FOLDER = "build/named-modules";
let isBuilt = false;

export const MORE_TAB = '[data-testid="More tab"]';

/** Answers the names of the app's own modules that run before the page has drawn `sign`, a CSS selector. */
type ModulesBefore = (sign: string, as?: PhoneOptions["as"]) => Promise<string[]>;

/** How many of the app's own modules run before the first thing that a user sees, by folder. */
export const startedModules = (): Promise<string[]> =>
  onNamedModules(async (before) => [
    ...byFolder("the sign-in screen", await before('[aria-label="Sign in"]')),
    ...byFolder("the first tab", await before(MORE_TAB, "office")),
  ]);

/** Lets `measure` start the app in a form that tells which of its modules run. */
export async function onNamedModules<Result>(measure: (before: ModulesBefore) => Promise<Result>): Promise<Result> {
  // Only this form of the bundle carries the names of its modules.
  if (!isBuilt)
    execFileSync("npx", ["expo", "export", "--platform", "web", "--dev", "--no-minify", "--output-dir", FOLDER], {
      env: { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1" },
      stdio: "ignore",
    });
  isBuilt = true;
  const preview = await startPreview(createSampleServer(), { folder: FOLDER });
  const browser = await openBrowser();
  try {
    return await measure((sign, as) => modulesBefore(sign, browser, { ...preview, as }));
  } finally {
    await browser.close();
    preview.stop();
  }
}

async function modulesBefore(sign: string, browser: Browser, options: PhoneOptions): Promise<string[]> {
  const page = await openPhone(browser, options);
  await page.addInitScript({ path: "scripts/bench/page-clock.js" });
  await page.addInitScript({ path: "scripts/bench/note-started-modules.js" });
  await page.route("**/*.js", asShipped);
  await page.goto("/", { waitUntil: "commit" });
  const started = await page.evaluate(
    (sign) => (window as unknown as { startedBefore: (sign: string) => Promise<string[]> }).startedBefore(sign),
    sign,
  );
  return started.filter((name) => name?.startsWith("src/"));
}

function byFolder(what: string, own: string[]): string[] {
  const counts = new Map<string, number>();
  for (const name of own) counts.set(folderOf(name), (counts.get(folderOf(name)) ?? 0) + 1);
  const folders = [...counts].sort(([a], [b]) => a.localeCompare(b)).map(([folder, count]) => `  ${folder}: ${count}`);
  return [`Own modules that run before ${what}: ${own.length} (aim: none of a screen that isn't open yet)`, ...folders];
}

/** While developing, the router runs every screen once, to check what it exports. The app that ships doesn't. */
async function asShipped(route: Route): Promise<void> {
  const response = await route.fetch();
  const script = await response.text();
  await route.fulfill({ response, body: script.replace("validateRouteTreeExports(rootNode);", "") });
}

const folderOf = (name: string) => name.split("/").slice(1, -1).join("/") || "src";

if (require.main === module) startedModules().then((lines) => console.log(lines.join("\n")));
