import type { Page } from "playwright-core";
import type { FeedCard } from "@/records/feed-cards";
import { askAs } from "../../sample-server/ask-as";
import { createSampleServer } from "../../sample-server/server";
import { compare, onPreview, slowDown, untilDrawn } from "./preview-build";

const ROUNDS = 5;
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
    const few: Worked[] = [];
    const many: Worked[] = [];
    // Turn by turn, so that whatever else this machine does befalls both.
    for (let round = 0; round < ROUNDS; round++) {
      few.push(await workOn(await open("owner"), inOrder.slice(0, FEW)));
      many.push(await workOn(await open("owner"), inOrder.slice(0, MANY)));
    }
    const times = (of: Worked[], part: keyof Worked) => of.map((one) => one[part]);
    return [
      `A feed of ${FEW} cards, and of ${MANY}; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  opened         ${compare(times(few, "opened"), times(many, "opened"), 1.5)}`,
      `  a card hidden  ${compare(times(few, "hidden"), times(many, "hidden"), 1.5)}`,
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
async function workOn(page: Page, cards: FeedCard[]): Promise<Worked> {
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
  await slowDown(page);
  const opened = await untilDrawn(page, CARD, () => tryAgain.click());
  await page.waitForLoadState("networkidle");
  const hidden = await untilDrawn(page, `body:not(:has(${PUT_OFF}))`, () => page.locator(PUT_OFF).click());
  await page.unrouteAll({ behavior: "wait" });
  await page.context().close();
  return { opened, hidden };
}

if (require.main === module) feedSpeed().then((lines) => console.log(lines.join("\n")));
