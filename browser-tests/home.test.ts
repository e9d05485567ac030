/*
 * Tries Home and what is reached from it: what a new installer sees, alerts, pages switched off
 * for everyone, a kept search and a search with a slip in it. The last test drags apps about with
 * a simulated finger: fingerOn keeps the finger's place between calls, middleOf tells where an app
 * lies, and the test picks up, moves and lifts in that order. It runs apart from the journeys and
 * reloads the page halfway, to see whether the new order was kept.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { CAFE } from "./jobs";
import { journeys } from "./journeys";
import { openPreview } from "./preview";

journeys("Home", {
  "an installer's first start shows what installers use": {
    as: "installer",
    async go({ phone, sees, exactly }) {
      await phone.goto("/");
      await sees(exactly("Installs"));
      await sees(exactly("My certificates"));
      await sees(exactly("Page 1 of 3"));
    },
    changes: () => [],
  },

  "an alert is acknowledged, and taken back": {
    as: "owner",
    async go({ phone, find, takesBack, taps, until, words }) {
      const asked = words(/^Amira Haddad asks a second time/);
      await phone.goto("/");
      await until(asked, () => taps("Alerts"));
      await takesBack(asked, () => taps(find("Acknowledge").first()));
    },
    changes: () => [],
  },

  "an owner switches a page off, and it leaves a colleague's More": {
    as: "owner",
    beside: ["office"],
    async go({ phone, taps, until }, colleague) {
      await colleague.phone.goto("/more");
      await colleague.sees("Materials");
      await phone.goto("/menu-pages");
      // The state is part of the search, so the tap below finds the switch while it is on and
      // can't turn it back on.
      const materials = (checked: boolean) => phone.getByRole("switch", { name: "Materials on for everyone", checked });
      await until(materials(false), () => taps(materials(true)));
      // The colleague opens nothing anew: the entry has to leave the page that is already open.
      // "Products" is then looked for, as an empty page would lack "Materials" too.
      await colleague.sees(colleague.without("Materials"));
      await colleague.sees("Products");
    },
    changes: () => ["Switched materials off for everyone"],
  },

  "whoever tries what is new finds their search where they left it, and Home behind it": {
    as: "office",
    async go({ phone, exactly, sees, taps, types, words }) {
      const search = phone.getByLabel("Job number, name or customer");
      await phone.goto("/");
      await taps("Jobs");
      await types(search, "cafe");
      await taps(phone.getByTestId("More tab"), "What's new", words("Try it").first());
      await sees(search);
      assert.equal(await search.inputValue(), "cafe");
      // Going back has to lead to Home, although the way here went through More.
      await phone.goBack();
      await sees(exactly("Change Home"));
    },
    changes: () => [],
  },

  "a job is found by half a word with a slip in it": {
    as: "office",
    async go({ phone, find, sees, taps, types, words }) {
      await phone.goto("/search");
      // A search that failed finds nothing, and then a person types on.
      for (const letters of ["brigtw", "brigtwa", "brigtwat", "brigtwate", "brigtwater"]) {
        await types(phone.getByPlaceholder("Jobs, people"), letters);
        // Either outcome ends the wait: the customer is found, or the page offers to look through
        // every job for just these letters. Without the second, a search that found nothing would
        // hold up the loop.
        await sees(find(CAFE).or(words(`every job for “${letters}”`)));
        if (await find(CAFE).isVisible()) break;
      }
      await taps(CAFE);
      await sees("More of this job");
    },
    changes: () => [],
  },
});

const { openBusiness } = openPreview();

/** The centre of what has this name, wherever it is. */
async function middleOf(phone: Page, name: string) {
  // The place is measured against the visible window, so what lies on a page to the side gets an x
  // outside it. What isn't drawn at all has no box, which the next line reports by name.
  const box = await phone.getByRole("button", { name }).first().boundingBox();
  assert.ok(box, `${name} is on Home`);
  return [box.x + box.width / 2, box.y + box.height / 2] as const;
}

/** A finger, which the browser follows as a phone does: its touch belongs to the view that it came down on. */
async function fingerOn(phone: Page) {
  const input = await phone.context().newCDPSession(phone);
  // The finger's place is shared by the functions below: pickUp sets it, moveTo changes it, and
  // touch sends whatever it is at that moment.
  let [x, y] = [0, 0];
  // The end of a touch has to be sent with no points, since no finger is left on the screen.
  const touch = (type: "touchStart" | "touchMove" | "touchEnd") =>
    input.send("Input.dispatchTouchEvent", { type, touchPoints: type === "touchEnd" ? [] : [{ x, y }] });
  return {
    /** Holds what has this name until it can be carried. */
    async pickUp(name: string): Promise<void> {
      // A screen that has just opened takes no touch yet.
      await phone.getByTestId("resting").first().waitFor({ state: "hidden" });
      [x, y] = await middleOf(phone, name);
      await touch("touchStart");
      // "Done" appears when Home lets its apps be moved, which is what holding the finger still
      // brings about.
      await phone.getByRole("button", { name: "Done", exact: true }).waitFor();
      await phone.waitForTimeout(200);
    },
    async moveTo(toX: number, toY: number): Promise<void> {
      // The start is kept apart, since x and y change with each step. From 40 to 200 the finger
      // passes 60, 80, 100 and so on; measured from the changed values, the steps would come out
      // uneven.
      const [fromX, fromY] = [x, y];
      for (let step = 1; step <= 8; step += 1) {
        [x, y] = [fromX + ((toX - fromX) * step) / 8, fromY + ((toY - fromY) * step) / 8];
        await touch("touchMove");
      }
    },
    lift: () => touch("touchEnd"),
  };
}

test("an app that is dragged to another place, and to a new page, stays there after a restart", async () => {
  const { newPhone } = await openBusiness();
  const phone = await newPhone({ as: "owner" });
  const finger = await fingerOn(phone);
  await phone.goto("/");
  await phone.getByRole("button", { name: "Approvals" }).waitFor();

  await finger.pickUp("Approvals");
  // The goal is measured after the pick-up and before the first move, while "New job" still lies
  // in its place.
  const [x, y] = await middleOf(phone, "New job");
  // The finger stays near the goal but keeps slipping a little, with a pause each time, so that
  // the app under it gets both movement and time to make room.
  for (const slip of [4, 6, 8]) {
    await finger.moveTo(x + slip, y);
    await phone.waitForTimeout(200);
  }
  await finger.lift();
  await phone.waitForTimeout(300);
  const [newX] = await middleOf(phone, "Approvals");
  // The drop isn't judged to the pixel: less than 10 away from where "New job" had its centre will
  // do.
  assert.ok(Math.abs(newX - x) < 10, "Approvals has taken the first place");

  // To the side, from page to page, until a new one is made for it.
  await phone.getByRole("button", { name: "Page 4 of 4" }).click();
  await phone.waitForTimeout(600);
  await finger.pickUp("Guides");
  // The window is 390 wide, as the check after the reload has it, so 385 is right at its edge.
  await finger.moveTo(385, 400);
  await phone.getByRole("button", { name: "Page 5 of 5" }).waitFor();
  await phone.waitForTimeout(700);
  // The finger leaves the edge before it lifts, so that the app is put down in the middle of the
  // new page.
  await finger.moveTo(200, 400);
  await finger.lift();
  // It lies on its page again, and can be taken off.
  await phone.getByRole("button", { name: "Take Guides off Home" }).waitFor();
  await phone.getByRole("button", { name: "Done", exact: true }).click();

  await phone.reload();
  await phone.getByRole("button", { name: "Page 5 of 5" }).click();
  await phone.waitForTimeout(600);
  const [left] = await middleOf(phone, "Guides");
  // On another page its centre would lie to the left or right of the window, outside 0 to 390.
  assert.ok(left > 0 && left < 390, "Guides is on the fifth page");

  // Back, while a finger carries it off that page again: no empty one is left.
  await finger.pickUp("Guides");
  // Near the left edge, the app is carried towards the page before.
  await finger.moveTo(5, 400);
  await phone.waitForTimeout(1000);
  await phone.keyboard.press("Escape");
  // The finger is still down after Escape, so its further movement and its lifting must not bring
  // the fifth page back.
  await finger.moveTo(200, 500);
  await finger.lift();
  await phone.getByRole("button", { name: "Page 4 of 4" }).waitFor();
  // The wait for "Page 4 of 4" comes first, because count answers at once and might still see the
  // old pages.
  assert.equal(await phone.getByRole("button", { name: /^Page \d of 5/ }).count(), 0);
});
