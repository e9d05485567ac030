import type { Page } from "playwright-core";
import type { EntityDetail } from "@/records/entities";
import { changeAnswer, inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

const JOB = "job-1056";
/** One more than a folded list shows at first, so that few rows take the same taps as many. */
const FEW = 11;
const MANY = 500;

interface Tab {
  label: string;
  /** Gives the job so many plain rows in this tab, named "Row 1", "Row 2" and so on. */
  fill: (job: EntityDetail, rows: Row[]) => EntityDetail;
}

interface Row {
  _id: string;
  name: string;
}

/** By the tab's key. */
const TABS = {
  emails: {
    label: "Mail",
    fill: (job, rows) => ({ ...job, threads: rows.map(({ _id, name }) => ({ _id, subject: name, lastMessageAt: 0 })) }),
  },
  files: {
    label: "Files",
    fill: (job, rows) => ({ ...job, files: rows.map((row) => ({ ...row, _creationTime: 0 })) }),
  },
} satisfies Record<string, Tab>;

/** Opening tabs of a job with many rows, folded ones unfolded, against the same tabs with few, as on a cheap phone. */
export function jobTabsSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const lines = [
      `A job's tab with ${FEW} rows, and with ${MANY}; processor slowed four times, the middle of ${ROUNDS} rounds`,
    ];
    for (const [key, tab] of Object.entries<Tab>(TABS)) {
      const { beside } = await inTurns(
        async () => openTab(await open("office"), tab, FEW),
        async () => openTab(await open("office"), tab, MANY),
      );
      lines.push(`  ${key.padEnd(7)} ${beside("opened", 2)}`);
    }
    return lines;
  });
}

const row = (index: number) => `[aria-label^="Row ${index}"]`;

/** Opens the tab, and unfolds the rest where only the first rows show. */
async function openTab(page: Page, { label, fill }: Tab, count: number): Promise<() => Promise<{ opened: number }>> {
  const rows = Array.from({ length: count }, (_, index) => ({ _id: `row-${index}`, name: `Row ${index + 1}` }));
  await changeAnswer(page, "entities:getDetail", (job) => job && fill(job, rows));
  await page.goto(`/jobs/${JOB}`);
  await page.getByRole("button", { name: "More of this job" }).click();
  const tab = page.getByRole("button", { name: label }).last();
  await tab.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    let opened = await untilDrawn(page, row(1), () => tab.click());
    const rest = page.getByRole("button", { name: /^Show \d+ more/ });
    if (await rest.isVisible()) opened += await untilDrawn(page, row(FEW), () => rest.click());
    await page.context().close();
    return { opened };
  };
}

if (require.main === module) jobTabsSpeed().then((lines) => console.log(lines.join("\n")));
