/*
 * Works the preview's own calendar and clock on one form, first by taps and then by keys, and
 * reads each result from the label of the button that opened them. The steps build on each other,
 * as each finds its button by the day that the last one set.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

test("a day is picked in the preview's calendar by a tap or with the keys, and a time on its clock", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/job-date?jobId=job-1042&kind=install&day=2025-03-06&from=07:00");
  const calendar = phone.getByRole("dialog", { name: "Pick a day" });

  await phone.getByRole("button", { name: "Thursday 6 March 2025" }).click();
  await calendar.getByRole("button", { name: "A month later" }).click();
  await calendar.getByRole("button", { name: "Thursday 17 April 2025" }).click();
  await phone.getByRole("button", { name: "Thursday 17 April 2025" }).click();
  // From 17 April, PageDown goes to 17 May, ArrowDown a week on to the 24th and ArrowRight to the
  // 25th, which Enter takes.
  for (const key of ["PageDown", "ArrowDown", "ArrowRight", "Enter"]) await phone.keyboard.press(key);
  const day = phone.getByRole("button", { name: "Sunday 25 May 2025" });
  await day.click();
  // Escape has to close the calendar and leave the day as it was.
  await phone.keyboard.press("Escape");
  await calendar.waitFor({ state: "detached" });
  assert.ok(await day.isVisible());

  await phone.getByRole("button", { name: "Start time, 7:00 AM" }).click();
  const clock = phone.getByRole("dialog", { name: "Pick a time" });
  // The time was 7:00 AM and nothing switches the half of the day, so 12 means just after
  // midnight: 12:05 AM.
  await clock.getByLabel("Hour").selectOption("12");
  await clock.getByLabel("Minute").selectOption("05");
  await clock.getByRole("button", { name: "OK" }).click();
  await phone.getByRole("button", { name: "Start time, 12:05 AM" }).waitFor();
});
