import type { Page } from "playwright-core";
import { inBuckets } from "@/job-page/jobs-list/date-buckets";
import {
  changeAnswer,
  inTurns,
  middle,
  ms,
  onPreview,
  ROUNDS,
  scrollThrough,
  slowDown,
  untilDrawn,
} from "./preview-build";

const FEW = 20;
const MANY = 300;

/** A card's spoken words join its code and its customer so. */
export const CARD = '[role="button"][aria-label*=" · "]';

/** Opening the jobs list, a letter typed in its search, and scrolling it, as on a cheap phone. */
export function jobsListSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { few, many, beside } = await inTurns(
      async () => openList(await open("office"), FEW),
      async () => openList(await open("office"), MANY),
    );
    return [
      `Jobs list of ${FEW} cards, and of ${MANY}; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  opened                 ${beside("time", 1.5)}`,
      `  cards drawn at once    ${few[0]?.mounted}, ${many[0]?.mounted} (aim: no more of the long one)`,
      `  one letter typed       ${ms(middle(many.map(({ letter }) => letter)))} until drawn (aim: within 50 ms)`,
      `  scrolled to its end    ${ms(middle(many.flatMap(({ frames }) => frames)))} a frame (aim: within 17 ms)`,
    ];
  });
}

interface Opening {
  time: number;
  mounted: number;
  letter: number;
  frames: number[];
}

/** Opens the list from its tab, with the first so many of its jobs, searches it and scrolls through it. */
async function openList(page: Page, cards: number): Promise<() => Promise<Opening>> {
  await changeAnswer(page, "entities:jobCards", (all) =>
    inBuckets(all, Date.now())
      .filter((row) => "_id" in row)
      .slice(0, cards),
  );
  // Home has such cards of its own.
  await page.goto("/find");
  const tab = page.getByTestId("Jobs tab");
  await tab.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const time = await untilDrawn(page, CARD, () => tab.click());
    await page.waitForLoadState("networkidle");
    const opening = {
      time,
      mounted: await page.locator(CARD).count(),
      letter: await typeLetter(page),
      frames: await scrollThrough(page),
    };
    await page.context().close();
    return opening;
  };
}

async function typeLetter(page: Page): Promise<number> {
  const search = page.getByLabel("Job number, name or customer");
  await search.focus();
  const time = await untilDrawn(page, 'input[value="b"]', () => page.keyboard.press("b"));
  await search.clear();
  return time;
}

if (require.main === module) jobsListSpeed().then((lines) => console.log(lines.join("\n")));
