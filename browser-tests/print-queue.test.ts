/*
 * Works through the print queue as a printer: counting, undoing, breaking up a run, reprinting and
 * scanning a job sheet. After these walks two tests look closely at the counter, one with many
 * taps against slow answers, the other with typing while the list moves. Both start from the same
 * step at 0 of 64, so each opens a business of its own.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { steps } from "../sample-server/areas/routes/tables";
import { journeys } from "./journeys";
import { openPreview } from "./preview";

const QUEUE = "/print-queue";

journeys("the print queue", {
  "a printer finishes a piece, takes it back, and says later what it really used": {
    as: "printer",
    async go({ phone, exactly, saves, scrollsTo, takesBack, taps, until, without }) {
      const finish = () => taps("All 8 done");
      await phone.goto(QUEUE);
      await taps("4 of 8 done");
      // The summary is that of the way back, from 8 to 4. `takesBack` goes on until the history
      // has it, so the finish below can't overtake an undo that is still being saved.
      await takesBack("4 of 8 done", finish, { summary: "Counted 4 done at Printer - Flatbed" });
      await until(without("4 of 8 done"), finish);
      await scrollsTo("Recently printed");
      await taps("Recently printed");
      // Many pieces may offer this. `find` takes the last match of what it is given, so `first()`
      // has to narrow it to one beforehand.
      await until("That's what I used", () => taps(exactly("What was used").first()));
      await saves({ "How much was used": "5" }, without("That's what I used"), "That's what I used");
    },
    // Finishing, taking back and finishing for good leave an entry each: 8, then 4, then 8 again.
    changes: () => [
      "Counted 8 done at Printer - Flatbed",
      "Counted 4 done at Printer - Flatbed",
      "Counted 8 done at Printer - Flatbed",
      "Said what was used",
    ],
  },

  "a printer finishes a run, takes it back, and breaks it up": {
    as: "printer",
    async go({ phone, find, takesBack, taps, until, without }) {
      const run = "Clear vinyl for both shopfronts";
      await phone.goto(QUEUE);
      await taps(run);
      const finish = () => taps(phone.getByRole("button", { name: "Mark all 2 pieces" }).first());
      await takesBack(run, finish, { summary: `Put ${run} back on the queue` });
      await until(without(run), async () => {
        // A try that failed has put the run's menu away.
        if (!(await find("Break up the run").isVisible())) await taps(run);
        await taps("Break up the run", "Break it up");
      });
    },
    // There is an entry for finishing and one for taking it back, but none for breaking the run
    // up.
    changes: () => [
      "Finished Clear vinyl for both shopfronts",
      "Put Clear vinyl for both shopfronts back on the queue",
    ],
  },

  "a printer has pieces made again, and leaves a note": {
    as: "printer",
    async go({ phone, saves, sees, taps, types, without }) {
      await phone.goto(QUEUE);
      await taps("4 of 8 done", "Reprint");
      // `types` finds a field by its label whatever its role, while `saves` looks for text boxes
      // only.
      await types("How many to make again, of 8", "2");
      await saves({ Why: "Banding" }, without("Make 2 again"), "Make 2 again");
      await taps("Note");
      await saves({ "What should the next person know?": "Second sheet" }, without("Add note"), "Add note");
      // Four were done and two of them are to be made again, which leaves 4 − 2 = 2.
      await sees("2 of 8 done");
    },
    changes: () => ["Sent back 2 of A-frame to make again: Banding", "Noted: Second sheet"],
  },

  "a job sheet held before the camera opens its job, and the way back leads to where the scan began": {
    as: "printer",
    async go({ phone, goesBack, sees, taps, title }) {
      await phone.goto("/jobs");
      await taps("Scan a job sheet");
      await sees(phone.getByLabel("Turn the torch on"));
      // The camera sees the sheet for as long as it is held there, and a lookup that failed is tried again.
      while (new URL(phone.url()).pathname === "/scan-job") {
        await phone.request.post("/sample/sheet").catch(() => {});
        await phone.waitForURL("**/jobs/job-1042", { timeout: 3500 }).catch(() => {});
      }
      await sees(title("Brightwater Cafe: new shopfront"));
      await goesBack();
      await sees("Scan a job sheet");
    },
    changes: () => [],
  },
});

/**
 * `openBusiness` needs the browser that `openPreview` starts before the tests, so it can be called
 * only inside one.
 */
const { openBusiness } = openPreview();

test("twenty quick taps end at exactly twenty, and what one finishes leaves the other's queue", async () => {
  const stepId = "step-1053-1-4";
  const { business, newPhone } = await openBusiness();
  const [mia, owner] = [await newPhone({ as: "printer" }), await newPhone({ as: "owner" })];
  const count = () => business.store.list(steps, { _id: stepId })[0]?.qtyDone;
  // Waits up to 200 × 100 ms, or 20 seconds, for the count to arrive, then 2.5 seconds more. A
  // save that comes late and carries the count past its goal shows in that time, where a check at
  // the first match would miss it.
  const settled = async (qty: number) => {
    for (let tries = 0; count() !== qty && tries < 200; tries += 1) await mia.waitForTimeout(100);
    await mia.waitForTimeout(2500);
    assert.equal(count(), qty);
  };
  await mia.goto(QUEUE);
  await mia.getByRole("button", { name: /^0 of 64 done/ }).click();
  // From here on answers are slow, so the taps below run ahead of what the server has confirmed.
  business.faults.set({ delay: 2000 });
  const more = mia.getByRole("button", { name: "One more done" }).last();
  for (let tapped = 0; tapped < 20; tapped += 1) await more.click();
  await settled(20);
  // Three fewer than the twenty that have just settled: 20 − 3 = 17.
  for (let tapped = 0; tapped < 3; tapped += 1) await mia.getByRole("button", { name: "One fewer done" }).click();
  await settled(17);

  // The delay goes before the owner's phone opens, so it doesn't eat into the 15 seconds allowed
  // below.
  business.faults.set({});
  await owner.goto(QUEUE);
  const theirs = owner.getByRole("button", { name: /^17 of 64 done/ });
  await theirs.waitFor();
  await mia.getByRole("button", { name: "All 64 done" }).click();
  await theirs.waitFor({ state: "detached", timeout: 15_000 });
});

test("a count is typed whole though the list moves meanwhile", async () => {
  const { newPhone } = await openBusiness();
  const phone = await newPhone({ as: "printer" });
  await phone.goto(QUEUE);
  // The pattern fixes only the beginning, as the button's name may go on after the count.
  await phone.getByRole("button", { name: /^0 of 64 done/ }).click();
  const field = phone.getByLabel("How many done, of 64");
  // The field gets its focus once, here, and not again after the list has moved: the keys below go
  // wherever the focus is by then.
  await field.focus();
  // The list moves to make room for the keyboard.
  await field.hover();
  await phone.mouse.wheel(0, 50);
  await phone.waitForTimeout(1500);
  // The pause between "2" and "5" leaves time for the field to be drawn anew. If it lost its text
  // or focus there, the count would not come out as 25.
  await phone.keyboard.type("25", { delay: 200 });
  await phone.keyboard.press("Enter");
  await phone.getByRole("button", { name: /^25 of 64 done/ }).waitFor({ timeout: 20_000 });
});
