/*
 * Measures layout that depends on the size of the screen: how far the gallery is scrolled before
 * and after the phone was turned, and how high an embedded page is on a phone on its side. Turning
 * is done by changing the size of the viewport.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { openPreview } from "./preview";

const { newPhone } = openPreview();

const UPRIGHT = { width: 390, height: 844 };
const ON_ITS_SIDE = { width: 590, height: 390 };

test("the gallery stays where it was scrolled to after a photo was viewed sideways", async () => {
  const phone = await newPhone({ as: "office", size: UPRIGHT });
  await phone.goto("/gallery");
  const pictures = phone.locator("[role=button]:has(img)");
  await pictures.first().waitFor();
  await phone.mouse.move(200, 500);
  await phone.mouse.wheel(0, 300);
  await phone.waitForTimeout(500);
  const place = () =>
    pictures.first().evaluate((picture) => {
      // The element that scrolls isn't known by name, so the search climbs from the picture to the
      // nearest ancestor that is scrolled, and gives 0 if there is none.
      for (let part = picture.parentElement; part; part = part.parentElement) if (part.scrollTop) return part.scrollTop;
      return 0;
    });
  const before = await place();
  // Without a real scroll, 0 would equal 0 at the end and prove nothing.
  assert.ok(before > 0);
  await phone.mouse.click(200, 500);
  const close = phone.getByRole("button", { name: "Close", exact: true });
  await close.waitFor();
  await phone.setViewportSize(ON_ITS_SIDE);
  await phone.waitForTimeout(500);
  await phone.setViewportSize(UPRIGHT);
  await close.click();
  await phone.waitForTimeout(500);
  assert.equal(await place(), before);
});

test("a guide's film and a machine's model leave room for a finger to scroll beside them", async () => {
  const phone = await newPhone({ as: "office", size: ON_ITS_SIDE });
  for (const address of ["/guides/send-artwork-to-approve", "/equipment/machine-wide"]) {
    await phone.goto(address);
    const page = phone.locator("iframe");
    await page.waitFor();
    const { height = 0 } = (await page.boundingBox()) ?? {};
    // On its side the screen is 390 high, so a frame may take up to 195. One without a box counts
    // as 0 and fails.
    assert.ok(height > 0 && height <= ON_ITS_SIDE.height / 2, `${address}: ${height}`);
  }
});
