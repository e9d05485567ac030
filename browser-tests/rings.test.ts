import assert from "node:assert/strict";
import { after, before, test } from "node:test";
import type { Browser } from "playwright-core";
import { messages } from "../sample-server/phones";
import { startPreview } from "../sample-server/preview";
import { createSampleServer } from "../sample-server/server";
import { openBrowser, openPhone } from "./phone";

const business = createSampleServer();
let preview: Awaited<ReturnType<typeof startPreview>>;
let browser: Browser;

before(async () => {
  preview = await startPreview(business);
  browser = await openBrowser();
});
after(async () => {
  await browser.close();
  preview.stop();
});

/** Has the sample business send something, as a person does on its page. */
const send = (what: "notification" | "ring") => fetch(`${preview.address}/sample/${what}`, { method: "POST" });

/** A preview that has asked for its messages once, so that it hears of the next one. */
async function openListeningPhone() {
  const phone = await openPhone(browser, { address: preview.address, as: "office" });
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
  await send("notification");
  await phone.getByText("New request from the website").click();
  await phone.waitForURL("**/requests");
});

test("a ring fills the page until it is answered; an answer reaches the business", async () => {
  const phone = await openListeningPhone();
  await send("ring");
  const gotIt = phone.getByRole("button", { name: "Got it" });
  await Promise.all([phone.waitForResponse(/\/api\/calls\/ring/), gotIt.click()]);
  await phone.getByRole("dialog").waitFor({ state: "detached" });
  assert.deepEqual(
    business.store.list(messages).flatMap(({ ring, answer }) => (ring ? [answer] : [])),
    ["got_it"],
  );

  await send("ring");
  await phone.getByRole("button", { name: "Answer" }).click();
  await phone.waitForURL("**/call");
});
