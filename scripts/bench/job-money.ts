import type { Page } from "playwright-core";
import { changeAnswer, inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

const JOB = "job-1042";

/** Opening the "Quote / invoice" tab of a job with many quotes and invoices, against one with few, as on a cheap phone. */
export function jobMoneySpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { beside } = await inTurns(
      async () => openTab(await open("owner"), 1),
      async () => openTab(await open("owner"), 20),
    );
    return [
      `A job with 2 quotes and invoices, and with 40; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  its Quote / invoice tab opened ${beside("opened", 2)}`,
    ];
  });
}

/** The first of them, so many times. */
const repeated = <Paper extends { _id: string }>([first]: Paper[], count: number): Paper[] =>
  first ? Array.from({ length: count }, (_, index) => ({ ...first, _id: `${first._id}-${index}` })) : [];

/** Opens the tab of the job with so many quotes and as many invoices. */
async function openTab(page: Page, count: number): Promise<() => Promise<{ opened: number }>> {
  await changeAnswer(page, "quotes:forProject", (job) => ({ ...job, quotes: repeated(job.quotes, count) }));
  await changeAnswer(page, "invoices:forProject", (invoices) => repeated(invoices, count));
  await page.goto(`/jobs/${JOB}?tab=overview`);
  await page.getByRole("button", { name: "More of this job" }).click();
  const tab = page.getByRole("button", { name: "Quote / invoice" }).last();
  await tab.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const opened = await untilDrawn(page, 'body:has([aria-label^="Q1042"]) [aria-label^="JI1042,"]', () => tab.click());
    await page.context().close();
    return { opened };
  };
}

if (require.main === module) jobMoneySpeed().then((lines) => console.log(lines.join("\n")));
