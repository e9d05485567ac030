import assert from "node:assert/strict";
import type { Locator, Page, Request } from "playwright-core";

/** All that may be said of a failure which isn't the user's own. Anything else would be an error's insides. */
const REASONS = [
  "Can't reach Zovri. Check your signal and try again.",
  "Something went wrong on our side. Try again in a moment.",
  "The file didn't upload. Check your signal and try again.",
];

const TRIES = 20;

/** The app has said that something didn't work, so what is on screen has to be looked at anew. */
class SaidNo extends Error {}

/** What a person taps or sees: a button or a tab by the words it begins with, or anything on the page. */
type Thing = string | Locator;

export type Person = Awaited<ReturnType<typeof personWith>>;

/** Somebody with the app in their hand. When something fails they read why, look at the screen, and try again. */
export async function personWith(phone: Page) {
  const alert = phone.getByRole("alertdialog");
  const failure = alert.filter({ hasText: /^(That didn't save|That may not have saved|Couldn't)/ }).last();
  const tryAgain = phone.getByRole("button", { name: "Try again" }).first();
  const news = alert.filter({ hasText: /^(Taken back|Copied, ready to paste)/ });
  await phone.addLocatorHandler(news, () => news.getByRole("button", { name: "OK" }).click());

  const find = (thing: Thing, only: { disabled?: false } = {}) => {
    if (typeof thing !== "string") return thing.last();
    const name = new RegExp(`^${thing.replace(/[^\w\s]/g, "\\$&").replace(/\s+/g, "\\s+")}(?!\\w)`);
    // What lies over the rest comes last on the page.
    return phone
      .getByRole("button", { name, ...only })
      .or(phone.getByRole("tab", { name }))
      .last();
  };

  /** What shows that the change under way is done. */
  let goal: Locator | undefined;

  /** Waits for something to show, and has what couldn't be loaded loaded again. */
  async function sees(thing: Thing): Promise<void> {
    const sign = find(thing);
    for (let tries = 0; tries < TRIES; tries += 1) {
      const anything = sign.or(failure).or(tryAgain);
      await (goal ? anything.or(goal) : anything).first().waitFor();
      if (await failure.isVisible()) {
        await readsWhy();
        // It may have been saved all the same, and then the screen tells.
        if (await sign.isVisible()) return;
        throw new SaidNo();
      }
      if (await sign.isVisible()) return;
      // The alert was about something earlier, and this has worked meanwhile.
      if (await goal?.isVisible()) throw new SaidNo();
      await tryAgain.click({ timeout: 5000 }).catch(() => {});
    }
    assert.fail(`${thing} never loaded`);
  }

  async function readsWhy(): Promise<void> {
    const reason = await failure.getByRole("paragraph").innerText();
    assert.ok(REASONS.includes(reason), `The user reads “${reason}”`);
    // "OK", or beside a way out "Try again"; another alert may come over it, to be read next.
    const button = failure.getByRole("button").last();
    await button.click({ timeout: 5000 }).catch(() => {});
  }

  async function taps(...things: Thing[]): Promise<void> {
    for (const thing of things) await tap(find(thing, { disabled: false }));
  }

  async function tap(button: Locator, tries = TRIES): Promise<void> {
    await sees(button);
    // When an alert gets in between, that is read first.
    await button.click({ timeout: 5000 }).catch((error) => (tries ? tap(button, tries - 1) : Promise.reject(error)));
  }

  /** Does something, again and again, until it shows that it is done. */
  async function until(done: Thing, act: () => Promise<void>): Promise<void> {
    const sign = find(done);
    goal = sign;
    for (let tries = 0, isDone = false; !isDone; tries += 1) {
      try {
        await act();
        await sees(sign);
        isDone = true;
      } catch (error) {
        if (!(error instanceof SaidNo) || tries === TRIES) throw error;
        isDone = await sign.isVisible();
      }
    }
    goal = undefined;
  }

  /** For what shows before it is saved: waits until the server has answered, or the app says that it hasn't. */
  async function hears(call: string, act: () => Promise<void>): Promise<void> {
    const isCall = (request: Request) => !!request.postData()?.includes(`"${call}"`);
    const answer = Promise.any([
      // A sign-in that has run out is renewed, and the call goes again.
      phone.waitForResponse((reply) => isCall(reply.request()) && reply.status() !== 401).then((reply) => reply.ok()),
      phone.waitForEvent("requestfailed", isCall).then(() => false),
    ]);
    await act();
    // What was saved though its answer got lost stays on screen, and nothing is said.
    if (!(await answer)) await failure.waitFor({ timeout: 12_000 }).catch(() => {});
  }

  /** Fills a form in and sends it off. What was typed must still be there after a try that failed. */
  async function saves(fields: Record<string, string>, done: Thing, ...buttons: Thing[]): Promise<void> {
    const field = (label: string) => phone.getByRole("textbox", { name: label, exact: true });
    for (const [label, text] of Object.entries(fields)) await field(label).fill(text);
    await until(done, async () => {
      for (const [label, text] of Object.entries(fields)) assert.equal(await field(label).inputValue(), text);
      await taps(...buttons);
    });
  }

  /** Words on the screen in front. */
  const words = (text: string | RegExp) =>
    phone.getByText(text).and(phone.locator(':not([aria-hidden="true"] *, textarea)')).filter({ visible: true });
  const title = (name: string | RegExp) => phone.getByRole("heading", { name });
  /** The screen once something is gone from it. */
  const without = (thing: Thing) => phone.locator("body").filter({ hasNot: find(thing) });

  const goesBack = () => taps(phone.getByRole("link", { name: "back" }));

  return { phone, words, title, without, find, hears, sees, taps, goesBack, until, saves };
}
