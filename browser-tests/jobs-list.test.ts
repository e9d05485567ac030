/*
 * Checks how the jobs list scrolls, searches and keeps its place, and that a half-typed job is not
 * lost by going back. These tests use plain phones from openPreview, without the failing calls of
 * the journeys. None of them saves anything.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

test("a search typed far down the list is typed to its end, and its finds start at the top", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/jobs");
  const first = phone.getByRole("button", { name: /^Nippers sponsor boards/ });
  // The wheel scrolls whatever lies under the mouse, so the mouse has to be over the list first.
  await first.hover();
  await phone.mouse.wheel(0, 3000);
  // Rows far out of view leave the page, which proves that the list did scroll.
  await first.waitFor({ state: "detached" });

  const search = phone.getByLabel("Job number, name or customer");
  // Keys come one by one, so the list can redraw between them and would show if it dropped a
  // letter or the focus.
  await search.pressSequentially("signs", { delay: 50 });
  assert.equal(await search.inputValue(), "signs");
  await phone.getByRole("button", { name: /^Patrol flags/ }).waitFor();
  await first.waitFor({ state: "detached" });
  assert.ok(
    await phone
      .getByRole("heading", { name: /^Overdue/ })
      .first()
      .isVisible(),
  );
});

test("back from a job, the list is where it was left", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/jobs");
  await phone.getByRole("button", { name: /^Nippers sponsor boards/ }).hover();
  await phone.mouse.wheel(0, 1200);
  const job = phone.getByRole("button", { name: /^Fete signs/ });
  const place = async () => (await job.boundingBox())?.y;
  // Hovering scrolls the row into view. Measured before that, its place could be shifted by the
  // click itself.
  await job.hover();
  const before = await place();

  await job.click();
  await phone.getByRole("button", { name: /^Actions for this job/ }).waitFor();
  await phone.goBack();
  await job.waitFor();
  assert.equal(await place(), before);
});

test("the browser's way back out of a half-typed job asks first", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/jobs");
  await phone.getByRole("button", { name: "New job" }).click();
  const name = phone.getByLabel("Job name");
  await name.pressSequentially("Shed sign", { delay: 50 });
  await phone.evaluate("history.back()");
  await phone.getByRole("button", { name: "Stay" }).click();
  assert.equal(await name.inputValue(), "Shed sign");
  // Staying must leave the guard in place, so going back asks a second time.
  await phone.evaluate("history.back()");
  await phone.getByRole("button", { name: "Leave it" }).click();
  await phone.waitForURL(/\/jobs$/);
});
