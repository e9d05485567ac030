// `npm run look -- /jobs --as installer --dark`: opens addresses as one member of staff and saves a picture of each.
import { mkdirSync } from "node:fs";
import { parseArgs } from "node:util";
import type { Page, Request } from "playwright-core";
import { openBrowser, openPhone } from "../browser-tests/phone";
import { STAFF_KEYS, type StaffKey } from "../sample-server/areas/orgs/staff";

const HELP = `npm run look -- /address [/another …] [options]
  --as ${STAFF_KEYS.join("|")}|nobody   who is signed in (office)
  --dark              the dark scheme
  --size 360x740      the screen in points (390x844)
  --text 1.3          text so many times larger, as by the phone's setting
  --tap "words"       taps what bears these words, before the picture; may stand several times
  --type "Label=text" types into the field with this label; taps and typing go in their order
  --scroll 600        scrolls down by so much
  --whole             the whole length of the page instead of one screen
  --wait 500          waits longer before the picture, in ms
  --to file.png       where the picture of a single address goes (build/looks/…)
  --at address        where the preview runs (http://localhost:8081, or the port in PORT)`;

const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    as: { type: "string", default: "office" },
    dark: { type: "boolean" },
    size: { type: "string", default: "390x844" },
    text: { type: "string" },
    tap: { type: "string", multiple: true },
    type: { type: "string", multiple: true },
    scroll: { type: "string", default: "0" },
    whole: { type: "boolean" },
    wait: { type: "string", default: "0" },
    to: { type: "string" },
    at: { type: "string", default: `http://localhost:${process.env.PORT ?? 8081}` },
    help: { type: "boolean" },
  },
});
const [width = 0, height = 0] = values.size.split("x").map(Number);
const isClear = positionals.length > 0 && width > 0 && height > 0 && !(values.to && positionals.length > 1);
if (values.help || !isClear) {
  console.log(HELP);
  process.exit(values.help ? 0 : 2);
}

/** Longer pages than this no browser puts into one picture. */
const LONGEST = 8000;

async function takePicture(path: string): Promise<void> {
  const page = await openPhone(browser, {
    address: values.at,
    as: values.as === "nobody" ? undefined : (values.as as StaffKey),
    dark: values.dark,
    size: { width, height },
    text: values.text ? Number(values.text) : undefined,
  });
  page.on("pageerror", (error) => console.log(`${path} broke: ${error.message}`));
  page.on("console", (message) => message.type() === "error" && console.log(`${path} says: ${message.text()}`));
  const settles = settling(page);

  await page.goto(path);
  // The bundler's own sign would lie over a corner.
  await page.addStyleTag({ content: ".__expo_fast_refresh { display: none }" });
  await settles();
  for (const token of tokens) {
    if (token.kind !== "option" || !token.value) continue;
    if (token.name === "tap") await tap(page, token.value);
    else if (token.name === "type") await type(page, token.value);
    else continue;
    await settles();
  }
  await scrollBody(page, Number(values.scroll));
  await settles();
  if (values.whole) {
    const stretch = async (long: number) => {
      await page.setViewportSize({ width, height: Math.min(long, LONGEST) });
      await settles();
    };
    // The page scrolls inside, so all of it shows on a long enough screen. A row's height is known once it was on one.
    await stretch(LONGEST);
    await stretch(height);
    await stretch(height + (await scrollBody(page, 0)));
  }
  await page.waitForTimeout(Number(values.wait));

  const picture = values.to ?? `build/looks/${nameOf(path)}.png`;
  await page.screenshot({ path: picture });
  console.log(picture);
}

/** Gives a way to wait until the page has nothing to wait for any more. */
function settling(page: Page) {
  const asked = new Set<Request>();
  page.on("request", (request) => asked.add(request));
  page.on("requestfinished", (request) => asked.delete(request));
  page.on("requestfailed", (request) => asked.delete(request));
  return async () => {
    const latest = Date.now() + 20_000;
    for (let calm = 0; calm < 4 && Date.now() < latest; ) {
      await page.waitForTimeout(100);
      const isDrawn = await page.evaluate(() => {
        const waits = [...document.querySelectorAll("[aria-label=Loading]")].some((sign) =>
          sign.checkVisibility({ visibilityProperty: true }),
        );
        return !!document.querySelector("#root [dir]") && !waits;
      });
      calm = isDrawn && asked.size === 0 ? calm + 1 : 0;
    }
  };
}

async function tap(page: Page, words: string): Promise<void> {
  const named = page.getByLabel(words).or(page.getByText(words)).locator("visible=true");
  const shown = named.and(page.locator(':not([aria-hidden="true"] *)'));
  await shown.first().click({ timeout: 5000 });
}

async function type(page: Page, labelAndText: string): Promise<void> {
  const [label = "", text = ""] = labelAndText.split(/=(.*)/s);
  await page.getByLabel(label).locator("visible=true").first().fill(text, { timeout: 5000 });
}

/** Scrolls the screen in front, and answers how much there is still below. */
const scrollBody = (page: Page, by: number): Promise<number> =>
  page.evaluate((by) => {
    // Of all that scrolls, the body of the screen has the most below its edge.
    let body: Element = document.body;
    for (const element of document.querySelectorAll("div"))
      if (
        element.clientHeight &&
        element.checkVisibility({ visibilityProperty: true }) &&
        element.scrollHeight - element.clientHeight > body.scrollHeight - body.clientHeight
      )
        body = element;
    body.scrollBy(0, by);
    return body.scrollHeight - body.clientHeight - body.scrollTop;
  }, by);

function nameOf(path: string): string {
  const address = path.replace(/[^\w-]+/g, "-").replace(/^-|-$/g, "") || "home";
  const size = values.size === "390x844" ? undefined : values.size;
  return [address, values.as, values.dark && "dark", size, values.text && `text-${values.text}`]
    .filter(Boolean)
    .join("-");
}

await fetch(values.at).catch(() => {
  console.error(`Nothing answers at ${values.at}. Start the preview (npm start), or say with --at where it runs.`);
  process.exit(1);
});
mkdirSync("build/looks", { recursive: true });
const browser = await openBrowser();
await Promise.all(positionals.map(takePicture));
await browser.close();
