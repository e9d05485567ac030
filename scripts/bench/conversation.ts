/*
 * Times how long the assistant takes to show the last answer of a conversation, and then each
 * letter typed, for 50 events and for 2,000. The history is made up here and given to the page in
 * place of the server's reply. openConversation gets the page ready at full speed and returns a
 * function with the timed part, which slows the page, measures and closes it, so it can run only
 * once.
 */
import type { Page } from "playwright-core";
import type { AssistantEvent } from "@/records/assistant-events";
import { inTurns, onPreview, ROUNDS, slowDown, untilDrawn } from "./preview-build";

const FEW = 50;
const MANY = 2_000;
const LETTERS = "how is the menu board";

/** Opening the assistant on a long conversation against a short one, and typing in it, as on a cheap phone. */
export function conversationSpeed(): Promise<string[]> {
  return onPreview(async (open) => {
    const { beside } = await inTurns(
      async () => openConversation(await open("office"), FEW),
      async () => openConversation(await open("office"), MANY),
    );
    return [
      `A conversation of ${FEW} events, and of ${MANY}; processor slowed four times, the middle of ${ROUNDS} rounds`,
      `  opened at its end  ${beside("opened", 2)}`,
      `  a letter typed     ${beside("letters", 1.5)}`,
    ];
  });
}

interface Conversation {
  opened: number;
  letters: number[];
}

/** Opens the assistant from its tab, and begins a question. */
async function openConversation(page: Page, count: number): Promise<() => Promise<Conversation>> {
  await page.addInitScript(() => window.sessionStorage.setItem("zovri.bottom-bar", '["assistant"]'));
  const history = eventsOf(count);
  // The address with a query gets no events and the one without gets the whole history, so nothing
  // is added to the conversation while it is measured.
  await page.route("**/api/assistant/session*", (route) =>
    route.fulfill({ json: route.request().url().includes("?") ? { events: [] } : { history, more: false } }),
  );
  await page.goto("/");
  const tab = page.getByTestId("Assistant tab");
  await tab.waitFor();
  await page.waitForLoadState("networkidle");
  return async () => {
    await slowDown(page);
    const opened = await untilDrawn(page, LAST_ANSWER, () => tab.click());
    // What opening set off has to be over, or it would count towards the first letters.
    await page.waitForLoadState("networkidle");
    await page.getByLabel("Message your assistant").click();
    const letters: number[] = [];
    for (const letter of LETTERS) letters.push(await untilDrawn(page, "textarea", () => page.keyboard.press(letter)));
    await page.context().close();
    return { opened, letters };
  };
}

/** It alone names a record to tap. */
const LAST_ANSWER = '[role="link"]:not([href])';

/**
 * Answers differ in length, from no sentence at index 0 to eight at index 8, and then begin again.
 */
const answerTo = (index: number) => `**Done.**\n- ${"One more thing. ".repeat(index % 9)}`;

/** The last so many events of a long conversation. */
function eventsOf(count: number): AssistantEvent[] {
  // A turn has four events, so 50 events need 13 turns. These make 52, and the cut at the end
  // drops the first two.
  const turns = Math.ceil(count / 4);
  const events = Array.from({ length: turns }, (_, index): Pick<AssistantEvent, "type" | "data">[] => {
    const turnId = `${index}`;
    // Only the last turn links to a record, which is how LAST_ANSWER tells that the end of the
    // conversation is drawn.
    const message = index === turns - 1 ? "It is on [[project:job-1042|the job]]." : answerTo(index);
    return [
      { type: "message.received", data: { turnId, message: `Question ${index}` } },
      { type: "turn.started" },
      { type: "message.completed", data: { turnId, message } },
      { type: "turn.completed" },
    ];
  }).flat();
  // Numbered before the cut, so 50 events begin at seq 2. The padding keeps the ids in the same
  // order when they are compared as text.
  return events
    .map((event, seq) => ({ ...event, seq, id: `ev-${String(seq).padStart(6, "0")}`, session_id: "measured" }))
    .slice(-count);
}

if (require.main === module) conversationSpeed().then((lines) => console.log(lines.join("\n")));
