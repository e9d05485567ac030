import type { Page } from "playwright-core";
import { changeAnswer, inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

/** It has 500 lines. */
const LONG_JOB = "job-1057";
const FEW = 10;

const TABS = {
  items: { name: "Items", sign: '[aria-label^="01, "]' },
  production: { name: "Production", sign: '[aria-label$=": not done"]' },
};
type Tab = keyof typeof TABS;

/** Opening the tabs of a job's lines where there are 500, against the same job with ten, as on a cheap phone. */
export function jobLinesSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const lines = [
      `A job with ${FEW} lines, and with 500; processor slowed four times, the middle of ${ROUNDS} rounds`,
    ];
    for (const tab of Object.keys(TABS) as Tab[]) {
      const { beside } = await inTurns(
        async () => openTab(await open("printer"), tab, FEW),
        async () => openTab(await open("printer"), tab),
      );
      lines.push(`  its ${TABS[tab].name} tab opened`.padEnd(31) + beside("opened", 2));
    }
    return lines;
  });
}

/** Opens one tab of the job, with no more than so many lines. */
async function openTab(
  page: Page,
  tab: Tab,
  most = Number.POSITIVE_INFINITY,
): Promise<() => Promise<{ opened: number }>> {
  await changeAnswer(page, "entities:getDetail", (job) => job && { ...job, items: job.items.slice(0, most) });
  await page.goto(`/jobs/${LONG_JOB}?tab=overview`);
  const { name, sign } = TABS[tab];
  const button = page.getByRole("tab", { name });
  await button.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const opened = await untilDrawn(page, sign, () => button.click());
    await page.context().close();
    return { opened };
  };
}

if (require.main === module) jobLinesSpeed().then((lines) => console.log(lines.join("\n")));
