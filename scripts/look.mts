// `npm run look -- /jobs --as installer --dark`: opens one address as one member of staff and saves a picture.
import { mkdirSync } from "node:fs";
import { parseArgs } from "node:util";
import { openBrowser, openPhone } from "../browser-tests/phone";
import { STAFF_KEYS, type StaffKey } from "../sample-server/areas/orgs/staff";

const HELP = `npm run look -- /address [options]
  --as ${STAFF_KEYS.join("|")}|nobody   who is signed in (office)
  --dark              the dark scheme
  --tap "words"       taps what bears these words, before the picture; may stand several times
  --type "Label=text" types into the field with this label; taps and typing go in their order
  --scroll 600        scrolls down by so much
  --whole             the whole length of the page instead of one screen
  --wait 500          waits longer before the picture, in ms
  --to file.png       where the picture goes (build/looks/…)
  --at address        where the preview runs (http://localhost:8081)`;

const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    as: { type: "string", default: "office" },
    dark: { type: "boolean" },
    tap: { type: "string", multiple: true },
    type: { type: "string", multiple: true },
    scroll: { type: "string" },
    whole: { type: "boolean" },
    wait: { type: "string", default: "300" },
    to: { type: "string" },
    at: { type: "string", default: "http://localhost:8081" },
    help: { type: "boolean" },
  },
});
const [path] = positionals;
if (values.help || !path) {
  console.log(HELP);
  process.exit(values.help ? 0 : 2);
}

const browser = await openBrowser();
const page = await openPhone(browser, {
  address: values.at,
  as: values.as === "nobody" ? undefined : (values.as as StaffKey),
  dark: values.dark,
});
page.on("pageerror", (error) => console.log(`The page broke: ${error.message}`));
page.on("console", (message) => message.type() === "error" && console.log(`The page says: ${message.text()}`));

const settled = () => page.waitForLoadState("networkidle", { timeout: 5000 }).catch(() => {});
await page.goto(path);
await settled();
for (const token of tokens) {
  if (token.kind !== "option" || !token.value) continue;
  if (token.name === "tap") {
    const named = page.getByLabel(token.value).or(page.getByText(token.value)).locator("visible=true");
    const shown = named.and(page.locator(':not([aria-hidden="true"] *)'));
    await shown.first().click({ timeout: 5000 });
  } else if (token.name === "type") {
    const [label = "", text = ""] = token.value.split(/=(.*)/s);
    await page.getByLabel(label).locator("visible=true").first().fill(text, { timeout: 5000 });
  } else continue;
  await settled();
}
if (values.scroll) {
  // Of all that scrolls, the body of the screen on top has the most below its edge.
  await page.evaluate((by) => {
    let body: Element = document.body;
    for (const element of document.querySelectorAll("div"))
      if (element.clientHeight && element.scrollHeight - element.clientHeight > body.scrollHeight - body.clientHeight)
        body = element;
    body.scrollBy(0, by);
  }, Number(values.scroll));
}
await page.waitForTimeout(Number(values.wait));

mkdirSync("build/looks", { recursive: true });
const name = `${path.replace(/[^\w-]+/g, "-").replace(/^-|-$/g, "") || "home"}-${values.as}${values.dark ? "-dark" : ""}`;
const picture = values.to ?? `build/looks/${name}.png`;
await page.screenshot({ path: picture, fullPage: values.whole });
await browser.close();
console.log(picture);
