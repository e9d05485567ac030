/*
 * Plays one sample business from two sides and checks that a change made on one side shows on the
 * other without anything being tapped or loaded again there. In the first two tests both sides are
 * phones; in the last a direct call to the sample server stands in for the colleague. The watching
 * side always has its screen up first, so what it shows later can't come from its first load.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import type { Response } from "playwright-core";
import { askAs } from "../sample-server/ask-as";
import { openPreview } from "./preview";

const { business, newPhone } = openPreview();

/** Ten seconds, and the time of two answers on a busy machine. */
const SOON = 15_000;

/**
 * A request without a body has null for its post data, which counts as no live check here.
 */
const isLiveCheck = (reply: Response) => Boolean(reply.request().postData()?.includes("live:state"));

test("what another of the staff has changed shows within ten seconds, without a tap", async () => {
  const [tom, dan] = [await newPhone({ as: "office" }), await newPhone({ as: "installer" })];
  // The wait begins together with the visit: begun after it, it could miss the first check's
  // answer. Tom's tap comes later still, so Dan's screen has to learn of it from a later check.
  await Promise.all([dan.waitForResponse(isLiveCheck), dan.goto("/jobs/job-1042")]);
  await dan.getByRole("button", { name: "Tick Install done" }).waitFor();
  await tom.goto("/jobs/job-1042");
  await tom.getByRole("button", { name: "Tick Install done" }).click();
  // This limit replaces the phone's own of 90 seconds, with which a far too slow update would
  // pass.
  await dan.getByRole("button", { name: "Install is done" }).waitFor({ timeout: SOON });
});

test("the office sees a line's progress within ten seconds of a printer's tick", async () => {
  const items = "/jobs/job-1082?tab=items";
  const [office, mia] = [await newPhone({ as: "office" }), await newPhone({ as: "printer" })];
  await Promise.all([office.waitForResponse(isLiveCheck), office.goto(items)]);
  await office.getByText("Next: Print on Latex").waitFor();
  await mia.goto(items);
  await mia.getByRole("button", { name: "Mark Print on Latex done, all 4" }).click();
  await office.getByText("Next: Cut to size").waitFor({ timeout: SOON });
});

test("the business's own view stays where it was scrolled to when a colleague changes a job in it", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/progress");
  const view = phone.frameLocator("iframe");
  // The id is the last part of the link: "/jobs/job-7" splits into "", "jobs" and "job-7", and the
  // slice keeps "job-7".
  const [entityId] = ((await view.locator(".job").last().getAttribute("href")) ?? "").split("/").slice(-1);
  // By its own means: a wheel that turns before the view is drawn is lost.
  await view.locator("html").evaluate((page) => page.scrollTo(0, 400));
  await askAs("owner", business).save("entities:update", { entityId, name: "Renamed meanwhile" });
  await view.getByText("Renamed meanwhile").waitFor({ state: "attached", timeout: SOON });
  // A jump that comes just after the new name is drawn still falls within this pause, before the
  // position is read.
  await phone.waitForTimeout(200);
  assert.equal(await view.locator("html").evaluate(({ scrollTop }) => scrollTop), 400);
});
