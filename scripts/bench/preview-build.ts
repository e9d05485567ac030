import { execFileSync } from "node:child_process";
import { basename, resolve } from "node:path";
import type { Page } from "playwright-core";
import type { AnswerOf, CallPath } from "@/server-calls/all-calls";
import { openBrowser, openPhone, type PhoneOptions } from "../../browser-tests/phone";
import type { BusinessSize } from "../../sample-server/engine/business";
import { startPreview } from "../../sample-server/engine/preview";
import type { SampleServer } from "../../sample-server/engine/sample-server";
import { createSampleServer } from "../../sample-server/server";

// The business's days are those of its phones.
process.env.TZ = "Australia/Sydney";

/** How many times slower than this machine a cheap phone is. */
const SLOWER = 4;

const built = new Set<string>();

/** Builds an app's preview as it ships; once, however many measurements use it. Gives its folder. */
function buildPreview(app: string): string {
  const folder = resolve("build/measured", basename(app));
  if (!built.has(app))
    execFileSync("npx", ["expo", "export", "--platform", "web", "--output-dir", folder], {
      cwd: app,
      env: { ...process.env, EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1" },
      stdio: "ignore",
    });
  built.add(app);
  return folder;
}

export type OpenPhone = (as: PhoneOptions["as"]) => Promise<Page>;

/** Lets `measure` open phones on the preview as it ships, with a sample business behind it. */
export async function onPreview<Result>(
  measure: (open: OpenPhone, business: SampleServer) => Promise<Result>,
  { app = resolve("."), size = "large" }: { app?: string; size?: BusinessSize } = {},
): Promise<Result> {
  const business = createSampleServer({ size });
  const preview = await startPreview(business, { folder: buildPreview(app) });
  const browser = await openBrowser();
  try {
    return await measure(async (as) => {
      const page = await openPhone(browser, { address: preview.address, as });
      await page.addInitScript({ path: "scripts/bench/page-clock.js" });
      return page;
    }, business);
  } finally {
    await browser.close();
    preview.stop();
  }
}

/** From now on the page runs as slowly as on a cheap phone. */
export async function slowDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWER });
}

/** Changes what the page gets as the answer of one call, before it gets it. */
export const changeAnswer = <Path extends CallPath>(
  page: Page,
  path: Path,
  change: (answer: AnswerOf<Path>) => AnswerOf<Path>,
): Promise<unknown> =>
  page.route("**/api/rpc", async (route) => {
    if (route.request().postDataJSON().path !== path) return route.fallback();
    const response = await route.fetch();
    const answer: { value: AnswerOf<Path> } = await response.json();
    await route.fulfill({ response, json: { ...answer, value: change(answer.value) } });
  });

interface Watched {
  frames: number[];
  most: number;
}

interface MeasuredWindow {
  watchFrames: (sign: string) => { stop: () => Watched };
  drawnAfterStart: (sign: string) => Promise<number>;
  untilDrawn: (sign: string) => Promise<number>;
  scrollThrough: () => Promise<number[]>;
}

/** The milliseconds from the touch or key of `act` until the page has drawn `sign`, a CSS selector. */
export async function untilDrawn(page: Page, sign: string, act: () => Promise<void>): Promise<number> {
  const watch = await page.evaluateHandle(
    (sign) => ({ drawn: (window as unknown as MeasuredWindow).untilDrawn(sign) }),
    sign,
  );
  await act();
  return watch.evaluate(({ drawn }) => drawn);
}

/** The milliseconds from the start of the page until it has drawn `sign`, a CSS selector. */
export const drawnAfterStart = (page: Page, sign: string): Promise<number> =>
  page.evaluate((sign) => (window as unknown as MeasuredWindow).drawnAfterStart(sign), sign);

/** How long each frame took, in milliseconds, while the page's list was scrolled to its end. */
export const scrollThrough = (page: Page): Promise<number[]> =>
  page.evaluate(() => (window as unknown as MeasuredWindow).scrollThrough());

/** How long each frame took during `act`, in milliseconds, and how many elements `sign` named at most in one of them. */
export async function watchFrames(page: Page, sign: string, act: () => Promise<void>): Promise<Watched> {
  const watch = await page.evaluateHandle((sign) => (window as unknown as MeasuredWindow).watchFrames(sign), sign);
  await act();
  return watch.evaluate((watched) => watched.stop());
}

/** How often each thing is measured, as a rule. */
export const ROUNDS = 3;
/** A start differs more from the next one. */
export const STARTS = 9;

/** Makes a page ready, and answers how it is measured then. */
type Prepare<Figures> = () => Promise<() => Promise<Figures>>;

/**
 * Measures what a little takes and what much takes, turn by turn, so that whatever else this machine does befalls both.
 * The pages are made ready all at once before. `beside` sets one figure of theirs against the other.
 */
export async function inTurns<Figures extends { [Part in keyof Figures]: number | number[] }>(
  little: Prepare<Figures>,
  much: Prepare<Figures>,
  rounds = ROUNDS,
) {
  const few: Figures[] = [];
  const many: Figures[] = [];
  const ready = await Promise.all(Array.from({ length: rounds }, () => Promise.all([little(), much()])));
  for (const [measureLittle, measureMuch] of ready) {
    few.push(await measureLittle());
    many.push(await measureMuch());
  }
  const times = (all: Figures[], part: keyof Figures): number[] => all.flatMap((one) => one[part]);
  const beside = (part: keyof Figures, aim: number) => compare(times(few, part), times(many, part), aim);
  return { few, many, beside };
}

/** Sets the middle of the later times against that of the first ones. */
function compare(short: number[], long: number[], aim: number): string {
  const [less, more] = [middle(short), middle(long)];
  return `${ms(less)}, ${ms(more)}; ${(more / less).toFixed(2)} times as long (aim: at most ${aim})`;
}

export const middle = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1] ?? 0;
export const ms = (time: number) => `${time.toFixed(0)} ms`;
