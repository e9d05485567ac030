/*
 * Checks signing in through the business's own window: which tabs a role gets, that two tabs of
 * one browser hold two people, and that a sign-in renews itself. The tests share one sample
 * business, whose faults the last test sets and then lifts again. The helpers wait for what the
 * screen shows, so none of them reads the app's own record of who is signed in.
 */
import { describe, test } from "node:test";
import type { Page } from "playwright-core";
import { openPreview } from "./preview";

const { business, newPhone } = openPreview();

/** Signs in as a person does: on the business's own page, in the window that the app opens. */
async function signIn(phone: Page, name: string): Promise<void> {
  const signInButton = phone.getByRole("button", { name: "Sign in" });
  // The popup is waited for before the click that opens it, or a quick window would be missed.
  const [page] = await Promise.all([phone.waitForEvent("popup"), signInButton.click()]);
  await page.getByRole("link", { name }).click();
  await phone.getByRole("tab", { name: "Home" }).waitFor();
}

/** Waits for these tabs and no others: the role arrives a moment after the first picture. */
const showsTabs = (phone: Page, titles: string[]) =>
  phone.waitForFunction(
    (wanted) =>
      [...document.querySelectorAll<HTMLElement>("[role=tab]")].map((tab) => tab.dataset.testid).join() === wanted,
    titles.map((title) => `${title} tab`).join(),
  );

const isSignedInAs = (phone: Page, name: string) => phone.getByText(name, { exact: true }).waitFor();

describe("whoever signs in gets the tabs of their role, also after a reload:", { concurrency: true }, () => {
  // The bar asks for the print queue, which one of the people below doesn't get to see. For Dan it
  // has to drop out, leaving Home, Inbox, Calendar and More.
  const picked = ["print-queue", "inbox", "calendar"];
  const all = ["Home", "Print queue", "Inbox", "Calendar", "More"];
  const people: [name: string, tabs: string[]][] = [
    ["Grace Okafor", all],
    ["Tom Whitfield", all],
    ["Mei Tanaka", all],
    ["Dan Kowalski-Featherstonehaugh", ["Home", "Inbox", "Calendar", "More"]],
  ];
  for (const [name, tabs] of people) {
    test(name, async () => {
      const phone = await newPhone();
      // An init script runs at every load of the page, so the picked bar also stands ready after
      // the reload.
      await phone.addInitScript(
        (bar) => window.sessionStorage.setItem("zovri.bottom-bar", bar),
        JSON.stringify(picked),
      );
      await phone.goto("/");
      await signIn(phone, name);
      await showsTabs(phone, tabs);
      await phone.reload();
      await showsTabs(phone, tabs);
    });
  }
});

test("two tabs of one browser are two people, and signing out of one forgets that one", async () => {
  const grace = await newPhone();
  // Pages of one context share cookies and local storage, while session storage belongs to the
  // single tab. A new context would prove nothing here.
  const dan = await grace.context().newPage();
  await grace.goto("/more");
  await signIn(grace, "Grace Okafor");
  await dan.goto("/more");
  await signIn(dan, "Dan Kowalski-Featherstonehaugh");

  await grace.bringToFront();
  await grace.getByRole("tab", { name: "More" }).click();
  await isSignedInAs(grace, "Grace Okafor");
  await grace.getByRole("button", { name: "Sign out" }).click();
  await grace.getByRole("alertdialog").getByRole("button", { name: "Sign out" }).click();
  await grace.waitForURL("**/sign-in");
  // Opening a page afresh shows that the sign-in is really forgotten and that the app didn't just
  // move to another address.
  await grace.goto("/more");
  await grace.getByRole("button", { name: "Sign in" }).waitFor();

  await dan.bringToFront();
  // Dan's tab is reloaded so that it has to find its sign-in again, rather than show what it still
  // had in memory.
  await dan.reload();
  await dan.getByRole("tab", { name: "More" }).click();
  await isSignedInAs(dan, "Dan Kowalski-Featherstonehaugh");
});

test("a sign-in renews itself, and outlives a server that can't renew it for a while", async () => {
  business.faults.set({ tokenSeconds: 1 });
  const phone = await newPhone({ as: "office" });
  // A token lasts 1000 ms here, so after 1100 ms the first has run out and the page can't load on
  // it.
  await phone.waitForTimeout(1100);
  await phone.goto("/more");
  await isSignedInAs(phone, "Tom Whitfield");

  business.faults.set({ fail: 503, paths: ["/api/oauth/token"] });
  await phone.waitForTimeout(1100);
  // Seeing a 401 proves that the old token was refused while no new one could be had. Without it
  // the test could pass before the fault was met.
  const refusal = phone.waitForResponse((reply) => reply.url().endsWith("/api/rpc") && reply.status() === 401);
  await Promise.all([refusal, phone.reload()]);
  // The button to sign out is still offered, so the failed renewal hasn't thrown the person out.
  await phone.getByRole("button", { name: "Sign out" }).waitFor();

  business.faults.set();
  await phone.reload();
  await isSignedInAs(phone, "Tom Whitfield");
});
