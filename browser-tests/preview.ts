import { after, before } from "node:test";
import type { Browser } from "playwright-core";
import { startPreview } from "../sample-server/preview";
import { createSampleServer } from "../sample-server/server";
import { openBrowser, openPhone, type PhoneOptions } from "./phone";

// The business's days are those of its phones.
process.env.TZ = "Australia/Sydney";

/** Gives the tests of a file a sample business of their own, with the built preview, and phones to open it on. */
export function openPreview() {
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

  return {
    business,
    newPhone: (options?: Omit<PhoneOptions, "address">) => openPhone(browser, { address: preview.address, ...options }),
  };
}
