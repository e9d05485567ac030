import type { Page } from "playwright-core";
import { CARD } from "./jobs-list";
import { drawnAfterStart, inTurns, onPreview, STARTS, slowDown } from "./preview-build";

/** How soon a start asks for something and shows something, as on a cheap phone, beside an app that does no more. */
export function startSpeed(): Promise<string[]> {
  return onPreview((openOurs) =>
    onPreview(
      async (openBare) => {
        const { beside } = await inTurns(
          async () => startOn(await openBare("office")),
          async () => startOn(await openOurs("office")),
          STARTS,
        );
        return [
          `The start of a bare app of the same packages, and ours into the jobs list; processor slowed four times, the middle of ${STARTS} rounds`,
          `  first request leaves after  ${beside("asked", 1.25)}`,
          `  first card shows after      ${beside("shown", 1.5)}`,
        ];
      },
      { app: "scripts/bench/bare-app" },
    ),
  );
}

interface Start {
  asked: number;
  shown: number;
}

async function startOn(page: Page): Promise<() => Promise<Start>> {
  return async () => {
    await slowDown(page);
    await page.goto("/jobs", { waitUntil: "commit" });
    const shown = await drawnAfterStart(page, CARD);
    const asked = await page.evaluate(
      () => performance.getEntriesByType("resource").find(({ name }) => name.includes("/api/"))?.startTime ?? 0,
    );
    await page.context().close();
    return { asked, shown };
  };
}

if (require.main === module) startSpeed().then((lines) => console.log(lines.join("\n")));
