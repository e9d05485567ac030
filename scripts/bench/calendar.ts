import type { Page } from "playwright-core";
import { changeAnswer, inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

/** How many of each kind: events, jobs with dates, install days, job dates and to-dos. */
const FEW = 4;
const MANY = 500;

/** The bar over the days, once nothing is on its way any more. */
const ALL_THERE = 'body:not(:has([aria-label="Loading"])) [aria-label="A week later"]';

/** Opening two weeks with a thousand entries against two with twenty, as on a cheap phone. */
export function calendarSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { few, many, beside } = await inTurns(
      async () => openCalendar(await open("office"), FEW),
      async () => openCalendar(await open("office"), MANY),
    );
    return [
      `Calendar, two weeks with ${few[0]?.entries} entries and with ${many[0]?.entries}, processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  opened  ${beside("time", 2)}`,
    ];
  });
}

interface Opening {
  entries: number;
  time: number;
}

/** Opens the calendar from its tab, with so many rows of each read. */
async function openCalendar(page: Page, most: number): Promise<() => Promise<Opening>> {
  let entries = 0;
  const cut = <Row>(rows: Row[]): Row[] => {
    const kept = rows.slice(0, most);
    entries += kept.length;
    return kept;
  };
  await page.addInitScript(() => window.sessionStorage.setItem("zovri.bottom-bar", '["calendar"]'));
  await changeAnswer(page, "calendar:listRange", cut);
  await changeAnswer(page, "entities:listWithParents", cut);
  await changeAnswer(page, "lineInstalls:range", cut);
  await changeAnswer(page, "jobDates:range", cut);
  await changeAnswer(page, "todos:range", cut);
  await page.goto("/");
  const tab = page.getByTestId("Calendar tab");
  await tab.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const time = await untilDrawn(page, ALL_THERE, () => tab.click());
    await page.waitForLoadState("networkidle");
    await page.context().close();
    return { entries, time };
  };
}

if (require.main === module) calendarSpeed().then((lines) => console.log(lines.join("\n")));
