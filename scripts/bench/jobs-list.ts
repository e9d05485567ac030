import type { Page } from "playwright-core";
import { inBuckets } from "@/job-page/jobs-list/date-buckets";
import { changeAnswer, middle, ms, onPreview, scrollThrough, slowDown, untilDrawn } from "./preview-build";

const ROUNDS = 3;
const FEW = 20;
const MANY = 300;

/** A card's spoken words join its code and its customer so. */
export const CARD = '[role="button"][aria-label*=" · "]';

/** Opening the jobs list, a letter typed in its search, and scrolling it, as on a cheap phone. */
export function jobsListSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const few: Opening[] = [];
    const many: Opening[] = [];
    const letters: number[] = [];
    const frames: number[] = [];
    // Turn by turn, so that whatever else this machine does befalls all of them.
    for (let round = 0; round < ROUNDS; round++) {
      few.push(await openList(await open("office"), FEW));
      const opening = await openList(await open("office"), MANY);
      many.push(opening);
      letters.push(await typeLetter(opening.page));
      frames.push(...(await scrollThrough(opening.page)));
      for (const { page } of [few[round], opening] as Opening[]) await page.context().close();
    }
    const [short, long] = [few, many].map((openings) => middle(openings.map(({ time }) => time))) as [number, number];
    return [
      `Jobs list, processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  opened with ${FEW} cards   ${ms(short)}, ${few[0]?.mounted} mounted`,
      `  opened with ${MANY} cards  ${ms(long)}, ${many[0]?.mounted} mounted; ${(long / short).toFixed(2)} times as long (aim: at most 1.5, and no more mounted)`,
      `  one letter typed       ${ms(middle(letters))} until drawn (aim: within 50 ms)`,
      `  scrolled to its end    ${ms(middle(frames))} a frame (aim: within 17 ms)`,
    ];
  });
}

interface Opening {
  page: Page;
  time: number;
  mounted: number;
}

/** Opens the list from its tab, with the first so many of its jobs. */
async function openList(page: Page, cards: number): Promise<Opening> {
  await changeAnswer(page, "entities:jobCards", (all) =>
    inBuckets(all, Date.now())
      .filter((row) => "_id" in row)
      .slice(0, cards),
  );
  await page.goto("/");
  const tab = page.getByTestId("Jobs tab");
  await tab.waitFor();
  await page.waitForLoadState("networkidle");
  await slowDown(page);
  const time = await untilDrawn(page, CARD, () => tab.click());
  await page.waitForLoadState("networkidle");
  return { page, time, mounted: await page.locator(CARD).count() };
}

async function typeLetter(page: Page): Promise<number> {
  const search = page.getByLabel("Job number, name or customer");
  await search.focus();
  const time = await untilDrawn(page, 'input[value="b"]', () => page.keyboard.press("b"));
  await search.clear();
  return time;
}

if (require.main === module) jobsListSpeed().then((lines) => console.log(lines.join("\n")));
