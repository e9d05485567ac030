import type { Page } from "playwright-core";
import { changeAnswer, drawnAfterStart, inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

/** The first one on the list, in a folder that is open. */
const PRODUCT = '[aria-label^="Crane banner"]';
const FEW = 20;
/** As many as the large business has. */
const MANY = 2_000;

/** Opening the list of products, and a letter typed in its search, as on a cheap phone. */
export function productsSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { beside } = await inTurns(
      async () => openProducts(await open("office"), FEW),
      async () => openProducts(await open("office"), MANY),
    );
    return [
      `${FEW} products, and ${MANY.toLocaleString("en-AU")}; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  the app opened on their list  ${beside("list", 1.5)}`,
      `  a letter typed in its search  ${beside("letter", 1.5)}`,
    ];
  });
}

interface Opening {
  list: number;
  letter: number;
}

/** Opens the list by its address, with no more than so many products, and searches it. */
async function openProducts(page: Page, most: number): Promise<() => Promise<Opening>> {
  if (most < MANY) {
    await changeAnswer(page, "folders:list", ({ folders }) => ({ folders: folders?.slice(0, 1) }));
    await changeAnswer(page, "products:list", ({ rows }) => ({ rows: rows.slice(0, most / 2) }));
  }
  return async () => {
    await slowDown(page);
    await page.goto("/products", { waitUntil: "commit" });
    const list = await drawnAfterStart(page, PRODUCT);
    await page.waitForLoadState("networkidle");
    const search = page.getByLabel("Search products");
    await search.focus();
    const letter = await untilDrawn(page, 'input[value="b"]', () => page.keyboard.press("b"));
    await page.context().close();
    return { list, letter };
  };
}

if (require.main === module) productsSpeed().then((lines) => console.log(lines.join("\n")));
