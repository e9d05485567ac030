/*
 * Times the tap that counts one more piece done, on a short and on a long print queue. The queue
 * is replaced on its way to the page, and the first piece's counter is opened beforehand, so that
 * the measured part is a single tap and the wait for the next number.
 */
import type { Page } from "playwright-core";
import type { Queue } from "@/records/floor";
import { changeAnswer, inTurns, middle, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

const FEW = 20;
const MANY = 1_000;
/** On every piece of the queue. */
const COUNT = '[aria-label*=" done"]';

/** A tap on the print queue when it is long, against one when it is short, as on a cheap phone. */
export function printQueueSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { few, many, beside } = await inTurns(
      async () => tapOnQueue(await open("printer"), FEW),
      async () => tapOnQueue(await open("printer"), MANY),
    );
    const rows = (of: Tapped[]) => middle(of.map(({ rows }) => rows));
    return [
      `A print queue of ${FEW} pieces, and of ${MANY.toLocaleString("en-AU")}; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  one more piece counted        ${beside("time", 1.5)}`,
      `  pieces drawn at once          ${rows(few)}, ${rows(many)} (aim: no more of the long one)`,
    ];
  });
}

interface Tapped {
  time: number;
  /** How many pieces are drawn. */
  rows: number;
}

/** The pieces that are counted one by one, over and over. */
function ofLength({ entries }: Queue, length: number): Queue {
  const counted = entries.filter(({ ready, runId, target }) => ready && !runId && target > 1);
  const all = Array.from({ length }, (_, index) => {
    const entry = counted[index % counted.length] as Queue["entries"][number];
    // With 8 such pieces, index 17 is piece 1 in its third round: `again` is 2 and its `stepId`
    // ends in "-2". Without these endings the copies would share an id. At least one such piece
    // must exist, as the index is divided by their number.
    const again = Math.floor(index / counted.length);
    return again ? { ...entry, stepId: `${entry.stepId}-${again}` } : entry;
  });
  return { entries: all, runs: [] };
}

async function tapOnQueue(page: Page, length: number): Promise<() => Promise<Tapped>> {
  await changeAnswer(page, "routes:queue", (queue) => ofLength(queue, length));
  await page.goto("/print-queue");
  await page.locator(COUNT).first().waitFor();
  await page.waitForLoadState("networkidle");
  // Counted before the counter opens, and outside the measured time.
  const rows = await page.locator(COUNT).count();
  const count = page.getByRole("button", { name: /^\d+ of \d+ done/ }).first();
  // "3 of 12 done" gives 3, as parsing stops at the space; the tap is then timed until a label
  // starts with "4 of ".
  const done = Number.parseInt((await count.getAttribute("aria-label")) ?? "", 10);
  await count.click();
  const more = page.getByRole("button", { name: "One more done" }).last();
  await more.waitFor();
  return async () => {
    await slowDown(page);
    const time = await untilDrawn(page, `[aria-label^="${done + 1} of "]`, () => more.click());
    // A changed answer may still be on its way; closing the page under it would make its handler
    // fail.
    await page.unrouteAll({ behavior: "wait" });
    await page.context().close();
    return { time, rows };
  };
}

if (require.main === module) printQueueSpeed().then((lines) => console.log(lines.join("\n")));
