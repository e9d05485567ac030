import assert from "node:assert/strict";
import { test } from "node:test";
import type { Page } from "playwright-core";
import { messages } from "../sample-server/areas/calls/tables";
import { journeys } from "./journeys";
import { openPreview } from "./preview";

const { business, newPhone } = openPreview();

/** Has the sample business send something, as a person does on its page. */
const send = (phone: Page, what: "notification" | "ring") => phone.request.post(`/sample/${what}`);

/** A preview that has asked for its messages once, so that it hears of the next one. */
async function openListeningPhone() {
  const phone = await newPhone({ as: "office" });
  // A browser without a screen shows no notifications, so this one lets them be tapped.
  await phone.addInitScript(`window.Notification = class {
    static permission = "granted";
    constructor(title) {
      const shown = document.createElement("button");
      shown.textContent = title;
      shown.onclick = () => this.onclick();
      document.body.prepend(shown);
    }
  }`);
  await Promise.all([phone.waitForResponse(/\/api\/push/), phone.waitForResponse(/\/messages/), phone.goto("/")]);
  return phone;
}

test("a tapped notification opens what it is about", async () => {
  const phone = await openListeningPhone();
  await send(phone, "notification");
  await phone.getByText("New request from the website").click();
  await phone.waitForURL("**/requests");
});

test("a ring fills the page until it is answered; an answer reaches the business", async () => {
  const phone = await openListeningPhone();
  await send(phone, "ring");
  const gotIt = phone.getByRole("button", { name: "Got it" });
  await Promise.all([phone.waitForResponse(/\/api\/calls\/ring/), gotIt.click()]);
  await phone.getByRole("dialog").waitFor({ state: "detached" });
  assert.deepEqual(
    business.store.list(messages).flatMap(({ ring, answer }) => (ring ? [answer] : [])),
    ["got_it"],
  );

  await send(phone, "ring");
  await phone.getByRole("button", { name: "Answer" }).click();
  await phone.waitForURL("**/call");
});

journeys("rings", {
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
      assert.equal(await words("Thanks. It's with you.").count(), 0);
      await phone.context().setOffline(false);
      await until(words("Thanks. It's with you."), () => taps("Got it"));

      await phone.goto("/phone/recents");
      await sees(words("Zovri rang you · Got it").first());
    },
    changes: () => [],
  },
});
