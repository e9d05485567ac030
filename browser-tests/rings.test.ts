/*
 * Runs notifications and rings through a real browser, partly as plain tests against one preview
 * and partly as journeys. The plain tests first open a page that is already listening, then have
 * the sample business send something, then react as a person would. The journeys cover the choice
 * of what buzzes and rings, an answer given without signal, and a question asked in the page of a
 * call. Steps that may meet bad signal are repeated until the screen shows that they worked.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { messages } from "../sample-server/areas/calls/tables";
import { journeys } from "./journeys";
import type { Person } from "./person";
import { openPreview } from "./preview";

const { business, newPhone } = openPreview();

/** Has the sample business send something, as a person does on its page. */
const send = (phone: Page, what: "notification" | "ring") => phone.request.post(`/sample/${what}`);

/** A browser without a screen shows no notifications, so this one lets them be tapped. */
const allowNotifications = (phone: Page) =>
  phone.addInitScript(`window.Notification = class {
    static permission = "granted";
    constructor(title) {
      const shown = document.createElement("button");
      shown.textContent = title;
      shown.onclick = () => this.onclick();
      document.body.prepend(shown);
    }
  }`);

/** A preview that has asked for its messages once, so that it hears of the next one. */
async function openListeningPhone() {
  const phone = await newPhone({ as: "office" });
  // This has to come before the page is opened, since an init script takes effect in pages that
  // load after it was added.
  await allowNotifications(phone);
  // The waits are set up before the page opens, as a reply that came sooner would be missed.
  await Promise.all([phone.waitForResponse(/\/api\/push/), phone.waitForResponse(/\/messages/), phone.goto("/")]);
  return phone;
}

test("a tapped notification opens what it is about", async () => {
  const phone = await openListeningPhone();
  await send(phone, "notification");
  // The text is that of the button which the replaced `Notification` class puts on the page. Its
  // click calls the `onclick` that the app has set on the notification.
  await phone.getByText("New request from the website").click();
  await phone.waitForURL("**/requests");
});

test("a ring fills the page until it is answered; an answer reaches the business", async () => {
  const phone = await openListeningPhone();
  await send(phone, "ring");
  const gotIt = phone.getByRole("button", { name: "Got it" });
  // Waiting for the request to the business, and not just for the dialog to go, makes sure that
  // the store is read after the answer was sent.
  await Promise.all([phone.waitForResponse(/\/api\/calls\/ring/), gotIt.click()]);
  await phone.getByRole("dialog").waitFor({ state: "detached" });
  // Messages that are no rings drop out, and a ring that nobody answered would still give an
  // entry. One ring with one answer therefore gives exactly one “got_it”.
  assert.deepEqual(
    business.store.list(messages).flatMap(({ ring, answer }) => (ring ? [answer] : [])),
    ["got_it"],
  );

  // The second ring comes after the store was checked, because it would add a second entry to that
  // list.
  await send(phone, "ring");
  await phone.getByRole("button", { name: "Answer" }).click();
  await phone.waitForURL("**/call");
});

/** That takes several steps, and whichever finds no signal says in its own words that the phone can't ring yet. */
async function turnsRingsOn({ phone, sees, taps }: Person): Promise<void> {
  const isOn = phone.getByRole("switch", { name: /^Ring this phone/, checked: true });
  const answer = phone.getByRole("alertdialog");
  // The state is looked at before the first tap, so a switch that is already on is left alone.
  while (!(await isOn.isVisible())) {
    await taps("Ring this phone", "Turn on");
    // A try ends in one of two ways: the switch is on, or a dialog says what went wrong. Waiting
    // for the switch alone would hang on a failed try.
    await isOn.or(answer).first().waitFor();
    // The dialog has to be closed first, or it would stand in the way of the next round's taps.
    if (await answer.isVisible()) await answer.getByRole("button", { name: "OK" }).click();
  }
  await sees(isOn);
}

journeys("rings", {
  "the office chooses what buzzes and what rings, and finds it so the next time": {
    as: "office",
    async go(person) {
      const { phone, sees, taps, until } = person;
      // The state is part of the locator, so the switch is found once it has turned and not
      // before.
      const turned = (name: RegExp, checked: boolean) => phone.getByRole("switch", { name, checked });
      const level = "What buzzes, Only urgent ones";
      const kind = turned(/^An install moves/, false);
      const rings = turned(/^Customers/, true);
      await allowNotifications(phone);
      await phone.goto("/my-notifications");
      await until(level, () => taps("What buzzes", "Only urgent ones"));
      await until(kind, () => taps("An install moves"));
      await turnsRingsOn(person);
      await until(rings, () => taps("Customers"));
      // The choices are looked for again in a freshly loaded page, which shows that they were kept
      // and didn't just stand on the screen.
      await phone.reload();
      for (const one of [level, kind, rings]) await sees(one);
    },
    changes: () => [],
  },

  "the office answers a ring without signal, is told so, and answers it again": {
    as: "office",
    async go({ phone, sees, taps, until, words }) {
      await Promise.all([phone.waitForResponse(/\/messages/), phone.goto("/")]);
      await send(phone, "ring");
      await phone.getByRole("button", { name: "Answer" }).click();
      await sees(words("On a call with you"));

      await phone.context().setOffline(true);
      await taps("Got it");
      await phone.getByRole("alertdialog", { name: "Couldn't tell Zovri" }).getByRole("button").click();
      // A count doesn't wait, so it is taken after the dialog has come and gone. By then the
      // failed answer has had its chance to show thanks wrongly.
      assert.equal(await words("Thanks. It's with you.").count(), 0);
      await phone.context().setOffline(false);
      await until(words("Thanks. It's with you."), () => taps("Got it"));

      await phone.goto("/phone/recents");
      await sees(words("Zovri rang you · Got it").first());
    },
    changes: () => [],
  },

  "the installer asks on a call what is due, hangs up and finds the call among the recents": {
    as: "installer",
    async go({ phone, exactly, sees, taps, words }) {
      // The call runs in a page inside the app, so its texts and fields are looked up through the
      // frame, while “Call” and “Close” belong to the app around it.
      const page = phone.frameLocator("iframe");
      const answer = page.getByText(/^\d+ jobs are due/);
      const question = page.getByLabel("Ask Zovri");
      const isLost = page.getByText("That didn't reach me.");
      await phone.goto("/phone");
      await taps(exactly("Call"));
      // On bad signal a call may not get through, or a question.
      while (!(await page.getByText("On the call").isVisible())) {
        // A call that didn't get through leaves “Close” to tap, after which “Call” can be tapped
        // again. Without it the loop just looks again after a tenth of a second.
        if (await exactly("Close").isVisible()) await taps(exactly("Close"), exactly("Call"));
        await phone.waitForTimeout(100);
      }
      // `lost` counts the failures shown so far, so a round waits for an answer or for one failure
      // more. The first round waits for failure 0; if that appears, the count is 1, and the second
      // waits for failure 1 instead of stopping at the old one.
      for (let lost = 0; !(await answer.isVisible()); lost = await isLost.count()) {
        await question.fill("What's due this week?");
        await question.press("Enter");
        await answer.or(isLost.nth(lost)).waitFor();
      }
      await page.getByRole("button", { name: "End" }).click();
      await sees(exactly("Call"));
      await phone.goto("/phone/recents");
      await sees(words("What's due this week?").first());
    },
    changes: () => [],
  },
});
