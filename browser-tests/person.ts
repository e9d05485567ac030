import assert from "node:assert/strict";
import type { Locator, Page } from "playwright-core";
import { watchWrites } from "./writes";

/** With this ends what is said of a failure which isn't the user's own. Anything else would be an error's insides. */
const REASONS = [
  "Check your signal and try again.",
  "Something went wrong on our side. Try again in a moment.",
  // A plain address says no more of a failure without words of its own.
  "Something went wrong.",
  "Give it a moment to show here before you send it again.",
  "Take any that are left off the line from its Artwork.",
  "Check that it went as you wanted.",
  "Check your signal and choose it again.",
  "Couldn't start reading that.",
];

/** With these words the app tells that something has worked. */
const NEWS =
  /^(Taken back|Copied, ready to paste|Issued|The first one did go out|Payment recorded|\w+(-\d)? (marked as sent|accepted|is paid|made as|brought up))/;

const TRIES = 20;

/** The app has said that something didn't work, so what is on screen has to be looked at anew. */
class SaidNo extends Error {}

/** What was saved may show a moment later. */
const isSoonThere = (sign: Locator) =>
  sign.waitFor({ timeout: 3000 }).then(
    () => true,
    () => false,
  );

/** What a person taps or sees: a button, a tab or a switch by the words it begins with, or anything on the page. */
type Thing = string | Locator;

interface WayBack {
  /** What the business's history says of it. */
  summary?: string;
  /** Where "Undo" is offered once, and has failed. */
  byHand?: () => Promise<void>;
}

export type Person = Awaited<ReturnType<typeof personWith>>;

/**
 * Closes what the app tells when something has worked, whenever it comes up. One may follow right upon another, and
 * one that something else lies over waits until that has been read.
 */
const putsAway = (phone: Page, news: Locator): Promise<void> => {
  const close = () => news.getByRole("button").first().click({ timeout: 1000 });
  return phone.addLocatorHandler(news, () => close().catch(() => {}), { noWaitAfter: true });
};

/** What is offered for some seconds stays until a busy machine has drawn it, and long after. */
const stretchWaits = (phone: Page) =>
  phone.evaluate(`{
    const { setTimeout } = window;
    window.setTimeout = (work, time, ...rest) => setTimeout(work, time < 4000 ? time : time * 10, ...rest);
  }`);

/**
 * Somebody with the app in their hand. When something fails they read why, look at the screen, and try again.
 * @param history What the business's history says of the walk by now.
 */
export async function personWith(phone: Page, history: () => string[]) {
  const hasHeard = watchWrites(phone);
  const alert = phone.getByRole("alertdialog");
  const failure = alert.filter({ hasText: /^(That didn't save|That may not have saved|Couldn't)/ }).last();
  const tryAgain = phone.getByRole("button", { name: "Try again" }).first();
  await putsAway(phone, alert.filter({ hasText: NEWS }).last());

  const find = (thing: Thing, only: { disabled?: false } = {}) => {
    if (typeof thing !== "string") return thing.last();
    const name = new RegExp(`^${thing.replace(/[^\w\s]/g, "\\$&").replace(/\s+/g, "\\s+")}(?!\\w)`);
    // What lies over the rest comes last on the page.
    return phone
      .getByRole("button", { name, ...only })
      .or(phone.getByRole("tab", { name }))
      .or(phone.getByRole("switch", { name, ...only }))
      .last();
  };

  /** Waits for something to show, and has what couldn't be loaded loaded again. */
  async function sees(thing: Thing): Promise<void> {
    const sign = find(thing);
    for (let tries = 0; tries < TRIES; tries += 1) {
      await sign.or(failure).or(tryAgain).first().waitFor();
      if (await failure.isVisible()) throw new SaidNo(`Before ${thing}: ${await failure.textContent()}`);
      if (await sign.isVisible()) return;
      await tryAgain.click({ timeout: 5000 }).catch(() => {});
    }
    assert.fail(`${thing} never loaded`);
  }

  /** Waits until the app has heard what became of a change: some show before they are saved. */
  async function hears(): Promise<void> {
    while (!hasHeard() && !(await failure.isVisible())) await phone.waitForTimeout(250);
    while (await failure.isVisible()) await readsWhy();
  }

  async function readsWhy(): Promise<void> {
    const reason = await failure.getByRole("paragraph").innerText();
    assert.ok(
      REASONS.some((words) => reason.endsWith(words)),
      `The user reads “${reason}”`,
    );
    // "OK", or beside a way out "Try again"; another alert may come over it, to be read next.
    const button = failure.getByRole("button").last();
    await button.click({ timeout: 5000 }).catch(() => {});
  }

  async function taps(...things: Thing[]): Promise<void> {
    for (const [place, thing] of things.entries()) {
      const next = things[place + 1];
      if (next && (await hasOpened(thing, next))) continue;
      await tap(find(thing, { disabled: false }));
    }
  }

  /** Whether the list that this button opens lies over it already, as after a "Try again". */
  async function hasOpened(thing: Thing, next: Thing): Promise<boolean> {
    const list = phone.locator("dialog.overlay[open]").last();
    if (!(await list.isVisible()) || (await list.locator(find(thing)).isVisible())) return false;
    return (await find(thing).isVisible()) && isSoonThere(list.locator(find(next)));
  }

  async function tap(button: Locator, tries = TRIES): Promise<void> {
    await sees(button);
    // When an alert gets in between, that is read first. Only this is tried again: a second tap may hit something else.
    const isFree = await button.hover({ timeout: 5000 }).then(
      () => true,
      () => false,
    );
    if (isFree || !tries) await button.click();
    else await tap(button, tries - 1);
  }

  /** Does something, again and again, until it shows that it is done. */
  async function until(done: Thing, act: () => Promise<void>): Promise<void> {
    const sign = find(done);
    for (let tries = 0; tries < TRIES; tries += 1) {
      await act()
        .then(() => sees(sign))
        // What there was to tap may be gone because an earlier try got through after all.
        .catch(async (error) => error instanceof SaidNo || (await sign.isVisible()) || Promise.reject(error));
      await hears();
      // What failed may have been something else, and then tapping again would hit what is in front by now.
      if (await isSoonThere(sign)) return;
    }
    assert.fail(`${done} never came`);
  }

  /**
   * Does something to what shows under this sign, and takes it back at once: a few seconds later that isn't offered any
   * more. What couldn't be done is there again, too, so it goes on until the way back was taken, and is in the history
   * where it belongs there: a change that never got through goes no further than the phone when it's taken back.
   */
  async function takesBack(sign: Thing, act: () => Promise<void>, { summary, byHand }: WayBack = {}): Promise<void> {
    let isTakenBack = false;
    await stretchWaits(phone);
    while (!isTakenBack) {
      await until(sign, async () => {
        const start = find(sign).or(find("Undo"));
        if (isTakenBack && byHand && !(await isSoonThere(start.last()))) return byHand();
        await sees(start);
        if (await find(sign).isVisible()) await act();
        await taps("Undo");
        isTakenBack = true;
      });
      if (isTakenBack && summary) isTakenBack = await isRecorded(summary);
    }
  }

  /** What shows at once may still be on its way: the app reads afresh before it sends some changes. */
  async function isRecorded(summary: string): Promise<boolean> {
    for (let waited = 0; waited < 20_000 && !history().includes(summary); waited += 100)
      await phone.waitForTimeout(100);
    return history().includes(summary);
  }

  /**
   * Types into the field with this label, or into any other, and looks whether the words stand there: an alert that comes
   * up meanwhile takes them.
   */
  async function types(field: Thing, text: string): Promise<void> {
    const input = typeof field === "string" ? phone.getByLabel(field).last() : field.last();
    for (let tries = 0; tries < TRIES; tries += 1) {
      await sees(input);
      await input.fill(text);
      if ((await input.inputValue()) === text) return;
    }
    assert.fail(`${field} takes no “${text}”`);
  }

  /** Taps until the phone asks for files, and gives it drawings and photos with these names. */
  async function picks(names: string[], ...things: Thing[]): Promise<void> {
    const [chooser] = await Promise.all([phone.waitForEvent("filechooser"), taps(...things)]);
    const drawing = { mimeType: "application/pdf", buffer: Buffer.from("%PDF-1.4 <</Type/Page>>") };
    const photo = { mimeType: "image/png", buffer: await phone.screenshot() };
    await chooser.setFiles(names.map((name) => ({ name, ...(name.endsWith(".pdf") ? drawing : photo) })));
  }

  /** Fills a form in and sends it off. What was typed must still be there after a try that failed. */
  async function saves(fields: Record<string, string>, done: Thing, ...buttons: Thing[]): Promise<void> {
    const field = (label: string) => phone.getByRole("textbox", { name: label, exact: true });
    for (const [label, text] of Object.entries(fields)) await types(field(label), text);
    await until(done, async () => {
      for (const [label, text] of Object.entries(fields)) assert.equal(await field(label).inputValue(), text);
      await taps(...buttons);
    });
  }

  /**
   * Flicks down a long list until this shows, and back up again, since rows may come in above. What is still on its way
   * is waited for first.
   */
  async function scrollsTo(thing: Thing): Promise<void> {
    const sign = find(thing);
    const loading = phone.getByLabel("Loading", { exact: true }).first();
    await phone.mouse.move(200, 500);
    for (let flicks = 0; flicks < 300; flicks += 1) {
      if (await sign.isVisible()) return;
      if (await tryAgain.isVisible()) await tryAgain.click({ timeout: 5000 }).catch(() => {});
      else if (!(await loading.isVisible())) await phone.mouse.wheel(0, flicks % 200 < 100 ? 300 : -300);
      await phone.waitForTimeout(100);
    }
    assert.fail(`${thing} isn't in the list`);
  }

  /** Does what can't be done yet until the app says why, and reads that. */
  async function isTold(reason: string, act: () => Promise<void>): Promise<void> {
    const told = alert.filter({ hasText: reason }).last();
    for (let tries = 0; tries < TRIES; tries += 1) {
      await act().catch((error) => error instanceof SaidNo || Promise.reject(error));
      await told.or(failure).first().waitFor();
      if (await told.isVisible()) return told.getByRole("button").last().click();
      await readsWhy();
    }
    assert.fail(`Nobody said “${reason}”`);
  }

  /** A button that says this and no more, where others begin in the same way. */
  const exactly = (name: string) => phone.getByRole("button", { name, exact: true });
  /** Words on the screen in front. Lines don't break at all of their spaces. */
  const words = (text: string | RegExp) =>
    phone
      .getByText(typeof text === "string" ? text : new RegExp(text.source.replaceAll(" ", "\\s"), text.flags))
      .and(phone.locator(':not([aria-hidden="true"] *, textarea)'))
      .filter({ visible: true });
  const title = (name: string | RegExp) => phone.getByRole("heading", { name });
  /** The screen once something is gone from it. */
  const without = (thing: Thing) => phone.locator("body").filter({ hasNot: find(thing) });

  const goesBack = () => taps(phone.getByRole("link", { name: "back" }));

  return {
    phone,
    exactly,
    words,
    title,
    without,
    find,
    sees,
    scrollsTo,
    taps,
    types,
    picks,
    goesBack,
    until,
    takesBack,
    saves,
    isTold,
  };
}
