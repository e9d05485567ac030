import type { Page, Request, Response } from "playwright-core";
import { entities } from "../../sample-server/areas/entities/tables";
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
    await quiet();
    const around = await aroundTheJob(page, business, quiet);

    return [
      "A job's page when each answer takes a second, in round trips",
      `  opened ${opening} (aim: at most 2.5), and all of it there ${whole} later`,
      `  one date ticked: ${one} (aims: 1 and 5)`,
      `  six ticked within six seconds: ${six} (aims: 1 and 6)`,
      `  one ticked while a colleague saves each second: ${amongOthers} (aims: 1 and 5)`,
      ...around,
    ];
  };
  return onPreview(measure, { size: "usual" });
}

/** How long forms over the job are busy, when a failure is told, and when what others have changed is there. */
async function aroundTheJob(page: Page, business: SampleServer, quiet: () => Promise<void>): Promise<string[]> {
  const button = (name: string | RegExp) => page.getByRole("button", { name }).last();
  const field = (name: string) => page.getByRole("textbox", { name }).last();
  const atOnce = async (work: () => Promise<unknown>) => {
    business.faults.set();
    await work();
    await quiet();
    business.faults.set({ delay: ROUND_TRIP });
  };

  /** From the tap on "Save" until the form has closed. */
  const saved = async (fillIn: () => Promise<unknown>) => {
    await atOnce(fillIn);
    const trips = await roundTrips(async () => {
      await button("Save").click();
      await button("Save").waitFor({ state: "detached" });
    });
    await quiet();
    return trips;
  };
  const renamed = await saved(async () => {
    await button(nameOf(business)).click();
    await field("Name").fill("Twenty wharves");
  });
  const staffed = await saved(async () => {
    await button(/^Delivery · .*(Mon|Tue|Wed|Thu)/).click();
    await button(/^Add (?!a )/).click();
  });
  const counted = await saved(async () => {
    await page.getByRole("tab", { name: "Items" }).click();
    await button(/^01, /).click();
    await field("How many").fill("7");
  });

  await atOnce(() => page.getByRole("tab", { name: "Overview" }).click());
  business.faults.set({ delay: ROUND_TRIP, fail: "drop before saving", paths: ["jobDates:setDone"] });
  const told = await roundTrips(async () => {
    await button(/^Tick .* done$/).click();
    await page.getByRole("alertdialog").waitFor();
  });
  await page.getByRole("alertdialog").getByRole("button").click();
  await quiet();

  /** Until the page in front shows what somebody else has changed. */
  const news = async (name: string, look: () => Promise<unknown>) => {
    business.faults.set({ delay: ROUND_TRIP });
    const trips = await roundTrips(async () => {
      renameAsColleague(business, name);
      await look();
      await button(name).waitFor();
    });
    await quiet();
    return trips;
  };
  await page.evaluate(putAway, true);
  await page.waitForTimeout(STALE_AFTER);
  const back = await news("Back again", () => page.evaluate(putAway, false));
  const pulled = await news("Pulled down", () => button("Back again").evaluate(pullDown));

  return [
    "From the tap until a form over the job has closed",
    `  the job renamed: ${renamed} (aim: 4)`,
    `  somebody put on a date: ${staffed} (aim: 5)`,
    `  a line's quantity: ${counted} (aim: 4)`,
    "And until it shows on the job",
    `  that a tick never arrived: ${told} (aim: 3)`,
    `  what a colleague has changed, after coming back to the app: ${back} (aim: 2)`,
    `  the same after pulling down: ${pulled} (aim: 2)`,
  ];
}

/** What has just been read isn't read again when the user comes back. */
const STALE_AFTER = 16_000;

const nameOf = ({ store }: SampleServer): string => store.find(entities, JOB.id)?.name ?? "";

function renameAsColleague({ store }: SampleServer, name: string): void {
  const owner = store.find(staff, "owner");
  if (owner) store.change(owner, { summary: "Meanwhile" }, ({ patch }) => patch(entities, JOB.id, { name }));
}

/** The browser's window goes behind others, or comes to the front again. */
function putAway(isAway: boolean): void {
  Object.defineProperty(document, "visibilityState", { value: isAway ? "hidden" : "visible", configurable: true });
  document.dispatchEvent(new Event("visibilitychange"));
}

/** A browser has no pull, so the page that holds the element is told of one as a phone would tell it. */
function pullDown(element: Element): void {
  const key = Object.keys(element).find((name) => name.startsWith("__reactFiber$")) ?? "";
  let fiber = (element as unknown as Record<string, Fiber | null>)[key];
  while (fiber && !fiber.memoizedProps?.onRefresh) fiber = fiber.return;
  fiber?.memoizedProps?.onRefresh?.();
}

interface Fiber {
  return: Fiber | null;
  memoizedProps?: { onRefresh?: () => void };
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
