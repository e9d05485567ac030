import type { Page, Request, Response } from "playwright-core";
import { jobDates } from "../../sample-server/areas/job-dates/tables";
import { staff } from "../../sample-server/areas/orgs/staff";
import type { SampleServer } from "../../sample-server/engine/sample-server";
import { type OpenPhone, onPreview } from "./preview-build";

/** It has dates enough to tick. */
const JOB = { id: "job-1056", code: "JP1056" };
/** How long each answer takes, in milliseconds. */
const ROUND_TRIP = 1_000;

/** Everything that the browser asks goes through its six connections to the server, and each answer takes a second. */
export function slowLineSpeed(): Promise<string[]> {
  const measure = async (open: OpenPhone, business: SampleServer) => {
    const page = await open("office");
    await page.goto("/jobs");
    const card = page.getByRole("button", { name: JOB.code });
    await card.waitFor();
    const quiet = untilQuiet(page);
    await quiet();
    business.faults.set({ delay: ROUND_TRIP });

    const opening = await roundTrips(async () => {
      await card.click();
      await page.getByRole("button", { name: "Add a date" }).waitFor();
    });
    const whole = await roundTrips(quiet);
    const one = await tickOff(page, 1);
    await quiet();
    const six = await tickOff(page, 6);
    await quiet();
    const colleague = setInterval(saveAsColleague, ROUND_TRIP, business);
    // Until the phone has heard of it.
    await page.waitForTimeout(12 * ROUND_TRIP);
    const amongOthers = await tickOff(page, 1);
    clearInterval(colleague);

    return [
      "A job's page when each answer takes a second, in round trips",
      `  opened ${opening} (aim: at most 2.5), and all of it there ${whole} later`,
      `  one date ticked: ${one} (aims: 1 and 5)`,
      `  six ticked within six seconds: ${six} (aims: 1 and 6)`,
      `  one ticked while a colleague saves each second: ${amongOthers} (aims: 1 and 5)`,
    ];
  };
  return onPreview(measure, { size: "usual" });
}

/** Somebody else changes one of the job's last dates. */
function saveAsColleague({ store }: SampleServer): void {
  const owner = store.find(staff, "owner");
  if (owner)
    store.change(owner, { summary: "Meanwhile" }, ({ list, patch }) => {
      const last = list(jobDates, { jobId: JOB.id }).at(-1);
      if (last) patch(jobDates, last._id, { note: `${Date.now()}` });
    });
}

/** Ticks so many dates, one a second, and tells when the saves were answered and when all of them showed. */
async function tickOff(page: Page, count: number): Promise<string> {
  const answered: number[] = [];
  const note = (reply: Response) => {
    const isTick = reply.request().postData()?.includes("jobDates:setDone");
    if (isTick) answered.push(reply.request().timing().responseStart);
  };
  page.on("response", note);
  const done = page.locator('[aria-label$="Tap to untick."]');
  const before = await done.count();
  const ticks = await page.getByRole("button", { name: /^Tick .* done$/ }).elementHandles();
  let lastTap = 0;
  for (const [index, tick] of ticks.slice(0, count).entries()) {
    if (index) await page.waitForTimeout(ROUND_TRIP);
    lastTap = Date.now();
    await tick.click();
  }
  await done.nth(before + count - 1).waitFor();
  const shown = Date.now() - lastTap;
  page.off("response", note);
  return `answered after ${inTrips(Math.max(...answered))}, shown ${inTrips(shown)} after the last tap`;
}

/** Gives the way to wait until nothing is asked of the business any more. */
function untilQuiet(page: Page): () => Promise<void> {
  const asked = new Set<Request>();
  page.on("request", (request) => void (request.url().includes("/api/") && asked.add(request)));
  page.on("requestfinished", (request) => void asked.delete(request));
  page.on("requestfailed", (request) => void asked.delete(request));
  return async () => {
    do await page.waitForTimeout(100);
    while (asked.size);
  };
}

async function roundTrips(work: () => Promise<unknown>): Promise<string> {
  const started = Date.now();
  await work();
  return inTrips(Date.now() - started);
}

const inTrips = (ms: number): string => (ms / ROUND_TRIP).toFixed(1);

if (require.main === module) slowLineSpeed().then((lines) => console.log(lines.join("\n")));
