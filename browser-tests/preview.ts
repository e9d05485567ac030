import { after, before } from "node:test";
import type { Browser } from "playwright-core";
import { startPreview } from "../sample-server/engine/preview";
import { createSampleServer } from "../sample-server/server";
import { openBrowser, openPhone, type PhoneOptions } from "./phone";

// The business's days are those of its phones.
process.env.TZ = "Australia/Sydney";

type NewPhone = Omit<PhoneOptions, "address">;

/** Gives the tests of a file a browser, and the built preview with a sample business of their own behind it. */
export function openPreview() {
  const running: { stop: () => void }[] = [];
  let browser: Browser;

  /** Another sample business, with phones to open it on. */
  async function openBusiness(business = createSampleServer()) {
    const preview = await startPreview(business);
    running.push(preview);
    return {
      business,
      newPhone: (options?: NewPhone) => openPhone(browser, { address: preview.address, scale: 1, ...options }),
    };
  }

  const business = createSampleServer();
  let first: ReturnType<typeof openBusiness>;
  before(async () => {
    browser = await openBrowser();
    first = openBusiness(business);
  });
  after(async () => {
    await browser.close();
    for (const preview of running) preview.stop();
  });

  return { business, newPhone: async (options?: NewPhone) => (await first).newPhone(options), openBusiness };
}
