import { setTimeout } from "node:timers/promises";
import type { CDPSession, Page } from "playwright-core";
import { inTurns, onPreview, slowDown, watchFrames } from "./preview-build";

const ROUNDS = 2;
/** There and back again, where the file has no more pages. */
const TURNS = 4;

const SHORT = { id: "stored-proposal", pages: 3 };
const LONG = { id: "drawing-200", pages: 200 };

/** A page of the file, as the phone names it. */
const DRAWN = '[role="img"][aria-label*=", page "]';

/** Paging through a long file and pinching its pages, against a short one, as on a cheap phone. */
export function filePagesSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { many, beside } = await inTurns(
      async () => pageThrough(await open("office"), SHORT),
      async () => pageThrough(await open("office"), LONG),
      ROUNDS,
    );
    return [
      `A file of ${SHORT.pages} pages, and of ${LONG.pages}, paged through and pinched; processor slowed four times, ${ROUNDS} rounds`,
      `  the middle frame      ${beside("frames", 1.2)}`,
      `  pages drawn at once   ${Math.max(...many.map(({ most }) => most))} (aim: at most 5)`,
    ];
  });
}

async function pageThrough(page: Page, { id, pages }: typeof SHORT) {
  await page.goto(`/file?id=${id}`);
  await page.getByText(`Page 1 of ${pages}`).waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const session = await page.context().newCDPSession(page);
    const watched = await watchFrames(page, DRAWN, async () => {
      for (let turn = 0; turn < TURNS; turn++) {
        const isBack = turn % (2 * (pages - 1)) >= pages - 1;
        await move(
          session,
          (isBack ? SWIPE.toReversed() : SWIPE).map((x) => [x]),
        );
        await page.waitForTimeout(PAUSE);
        if (turn % 3 === 0) await move(session, PINCH);
      }
    });
    await page.getByText(`Page ${pages > TURNS ? TURNS + 1 : 1} of ${pages}`).waitFor();
    await page.context().close();
    return watched;
  };
}

/** Until the page has come to rest. */
const PAUSE = 400;

const STEPS = Array.from({ length: 16 }, (_, step) => step);
const SWIPE = STEPS.map((step) => 350 - step * 20);
/** Two fingers part and come together again. */
const PINCH = [...STEPS, ...STEPS.toReversed()].map((step) => [180 - step * 8, 210 + step * 8]);

/** Puts fingers on the screen, moves them from place to place, a frame each, and lifts them. */
async function move(session: CDPSession, places: number[][]): Promise<void> {
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", fingers: number[] = []) =>
    session.send("Input.dispatchTouchEvent", { type, touchPoints: fingers.map((x, id) => ({ x, y: 400, id })) });
  await touch("touchStart", places[0]);
  for (const place of places.slice(1)) {
    await touch("touchMove", place);
    await setTimeout(16);
  }
  await touch("touchEnd");
}

if (require.main === module) filePagesSpeed().then((lines) => console.log(lines.join("\n")));
