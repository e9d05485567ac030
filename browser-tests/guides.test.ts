/*
 * Taps a step of a guide and checks that its film plays on from there.
 */
import { test } from "node:test";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

test("a step that is tapped plays the guide's film from there, and lights up", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/guides/send-artwork-to-approve");
  const third = phone.getByRole("button", { name: "Step 3, They approve it, plays the film from here" });
  await phone.waitForTimeout(1000);
  await third.click();
  // Both conditions have to hold for one element: the step itself is selected, not just some other
  // one.
  await third.and(phone.locator('[aria-selected="true"]')).waitFor();
  const film = phone.frameLocator("iframe").locator("video");
  await film.evaluate(async (video: HTMLVideoElement) => {
    // This runs inside the film's frame and ends once playback is past 8 seconds; a film that
    // stands still before that keeps the test waiting.
    while (video.currentTime <= 8) await new Promise((resolve) => setTimeout(resolve, 100));
  });
});
