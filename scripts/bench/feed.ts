import type { Page } from "playwright-core";
import type { FeedCard } from "@/records/feed-cards";
import { askAs } from "../../sample-server/ask-as";
import { createSampleServer } from "../../sample-server/server";
import { inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

const FEW = 10;
const MANY = 100;

const CARD = '[aria-label="Reply to Zovri about this"]';
/** Gone with the first card, which alone has it. */
const PUT_OFF = '[aria-label="In an hour"]';

/** Opening the feed with many cards against one with a few, and hiding a card, as on a cheap phone. */
export async function feedSpeed(): Promise<string[]> {
  const { cards } = await askAs("owner", createSampleServer({ size: "large" })).read("feed:news");
  const inOrder = [...cards.filter(isAlert).slice(0, 1), ...cards.filter((card) => !hasAlert(card))];
  return onPreview(async (open) => {
    const { beside } = await inTurns(
      async () => workOn(await open("owner"), inOrder.slice(0, FEW)),
      async () => workOn(await open("owner"), inOrder.slice(0, MANY)),
    );
    return [
      `A feed of ${FEW} cards, and of ${MANY}; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  opened         ${beside("opened", 1.5)}`,
      `  a card hidden  ${beside("hidden", 1.5)}`,
    ];
  });
}

const isAlert = ({ kind }: FeedCard) => kind === "alert";
const hasAlert = (card: FeedCard) => isAlert(card) || (card.kind === "job" && !!card.alerts?.length);

interface Worked {
  opened: number;
  hidden: number;
}

/** Opens the feed with these cards, and puts the first one off. */
async function workOn(page: Page, cards: FeedCard[]): Promise<() => Promise<Worked>> {
  // No tab leads here, so the first reads fail: then "Try again" opens the feed while nothing else starts.
  let isThere = false;
  await page.route("**/api/rpc", (route) => {
    if (route.request().postDataJSON().path !== "feed:news") return route.fallback();
    return route.fulfill(isThere ? { json: { value: { cards } } } : { status: 503 });
  });
  await page.goto("/feed");
  const tryAgain = page.getByRole("button", { name: "Try again" });
  await tryAgain.waitFor();
  await page.waitForLoadState("networkidle");
  isThere = true;
  return async () => {
    await slowDown(page);
    const opened = await untilDrawn(page, CARD, () => tryAgain.click());
    await page.waitForLoadState("networkidle");
    const hidden = await untilDrawn(page, `body:not(:has(${PUT_OFF}))`, () => page.locator(PUT_OFF).click());
    await page.unrouteAll({ behavior: "wait" });
    await page.context().close();
    return { opened, hidden };
  };
}

if (require.main === module) feedSpeed().then((lines) => console.log(lines.join("\n")));
