import type { Page } from "playwright-core";
import { changeAnswer, inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

/** It has 300 changes in its history, 100 comments and 60 dates. */
const BUSY_JOB = "job-1056";
const FEW = 3;

/** Opening a job with much behind it, against the same job with little, as on a cheap phone. */
export function jobPageSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { beside } = await inTurns(
      async () => openJob(await open("office"), FEW),
      async () => openJob(await open("office")),
    );
    return [
      `A job with ${FEW} changes, comments and dates, and with 300, 100 and 60; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  its page opened      ${beside("page", 2)}`,
      `  its comments opened  ${beside("comments", 2)}`,
    ];
  });
}

interface Opening {
  page: number;
  comments: number;
}

/** Opens the job from the list, and then its comments, with no more than so many of each. */
async function openJob(page: Page, most = Number.POSITIVE_INFINITY): Promise<() => Promise<Opening>> {
  await changeAnswer(page, "entities:jobCards", (cards) => cards.filter(({ _id }) => _id === BUSY_JOB));
  await changeAnswer(page, "entities:getDetail", (job) => job && { ...job, timeline: job.timeline.slice(0, most) });
  await changeAnswer(page, "jobDates:list", (all) => ({ ...all, dates: all.dates.slice(0, most) }));
  await changeAnswer(page, "comments:forProject", (all) => ({ ...all, comments: all.comments.slice(0, most) }));
  await page.goto("/jobs");
  const card = page.getByRole("button", { name: "JP1056" });
  await card.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const opening = {
      page: await untilDrawn(page, '[aria-label^="Add a date"]', () => card.click()),
      comments: await openComments(page),
    };
    await page.context().close();
    return opening;
  };
}

async function openComments(page: Page): Promise<number> {
  await page.waitForLoadState("networkidle");
  await page.getByRole("button", { name: "More of this job" }).click();
  const portal = page.getByRole("button", { name: "Customer Portal" }).last();
  return untilDrawn(page, '[aria-label*="Team only"]', () => portal.click());
}

if (require.main === module) jobPageSpeed().then((lines) => console.log(lines.join("\n")));
