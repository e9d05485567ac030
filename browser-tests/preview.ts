import { after, before } from "node:test";
import type { Browser } from "playwright-core";
import { startPreview } from "../sample-server/engine/preview";
import { createSampleServer } from "../sample-server/server";
import { openBrowser, openPhone, type PhoneOptions } from "./phone";

// The business's days are those of its phones.
process.env.TZ = "Australia/Sydney";

type NewPhone = Omit<PhoneOptions, "address">;

/** Runs in the page: what turns while the app waits would have it drawn anew sixty times a second, on every phone. */
const holdSpinners = () => {
  const rule = "[role=progressbar] * { animation: none !important }";
  document.addEventListener("DOMContentLoaded", () => {
    document.head.append(Object.assign(document.createElement("style"), { textContent: rule }));
  });
};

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
      async newPhone(options?: NewPhone) {
        const phone = await openPhone(browser, { address: preview.address, scale: 1, ...options });
        await phone.addInitScript(holdSpinners);
        return phone;
      },
    };
  }

  const business = createSampleServer();
  let first: ReturnType<typeof openBusiness>;
  before(async () => {
    // No page lives long enough to win back the time in which its code would be made faster.
    browser = await openBrowser("--js-flags=--no-opt --no-maglev");
    first = openBusiness(business);
  });
  after(async () => {
    await browser.close();
    for (const preview of running) preview.stop();
  });

  return { business, newPhone: async (options?: NewPhone) => (await first).newPhone(options), openBusiness };
}
