/*
 * Measures two taps on a page that is already loaded: one on the inbox's tab, then one on its
 * first email. The server's answers are cut or padded on their way to the page, to few or many
 * threads and messages. Both sizes are timed turn by turn, and their middles set side by side.
 */
import type { Page } from "playwright-core";
import { changeAnswer, inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

const FEW = { threads: 10, messages: 3 };
const MANY = { threads: 100, messages: 200 };

/** Opening a full inbox against a short one, and a long conversation against a short one, as on a cheap phone. */
export function mailSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { beside } = await inTurns(
      async () => openMail(await open("office"), FEW),
      async () => openMail(await open("office"), MANY),
    );
    return [
      `An inbox of ${FEW.threads} emails, and of ${MANY.threads}; an email of ${FEW.messages} messages, and of ${MANY.messages}; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  the inbox opened  ${beside("inbox", 1.5)}`,
      `  the email opened  ${beside("thread", 1.5)}`,
    ];
  });
}

interface Opening {
  inbox: number;
  thread: number;
}

/** So many of them, over and over if there are fewer. */
const times = <Item extends { _id: string }>(items: Item[], count: number): Item[] =>
  Array.from({ length: count }, (_, index) => ({ ...items[index % items.length], _id: `${index}` }) as Item);

/** Opens the inbox from its tab, and then its first conversation. */
async function openMail(page: Page, { threads, messages }: typeof FEW): Promise<() => Promise<Opening>> {
  // Runs before the page's own scripts on each load, so it has to be added before `goto` for the
  // app to find the entry when it starts.
  await page.addInitScript(() => window.sessionStorage.setItem("zovri.bottom-bar", '["inbox"]'));
  // The first thread keeps its own `_id`, as it is the one opened later. The copies are numbered:
  // for 100 threads, "0" to "98".
  await changeAnswer(page, "inbox:listThreads", (all) => [...all.slice(0, 1), ...times(all, threads - 1)]);
  await changeAnswer(page, "inbox:getThread", (all) => all && { ...all, messages: times(all.messages, messages) });
  await page.goto("/");
  const tab = page.getByTestId("Inbox tab");
  await tab.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const inbox = await untilDrawn(page, '[role="button"][aria-label*="From "]', () => tab.click());
    // What the inbox still loads would otherwise count towards the opening of the email.
    await page.waitForLoadState("networkidle");
    const first = page.getByRole("button", { name: /From / }).first();
    const thread = await untilDrawn(page, '[aria-label$="open their contact"]', () => first.click());
    await page.context().close();
    return { inbox, thread };
  };
}

if (require.main === module) mailSpeed().then((lines) => console.log(lines.join("\n")));
