/*
 * Has two people write in the same chat at the same moment and then ask the assistant, and checks
 * that both phones show each message once.
 */
import assert from "node:assert/strict";
import { journeys } from "./journeys";
import type { Person } from "./person";

const BOX = "Write a message";

/** Sends a message; one that failed stands in the box again. */
async function says({ phone, taps, types, until, words }: Person, text: string): Promise<void> {
  // The button counts as under way while it is marked busy, and the wait below ends when no such
  // button is left.
  const underWay = phone.locator('[aria-busy="true"]', { hasText: "Send" });
  // The text is typed once, outside the repeated part, because a failed message comes back into
  // the box by itself.
  await types(BOX, text);
  await until(words(text), async () => {
    await taps("Send");
    // Until then it shows whether it arrives or not.
    await underWay.waitFor({ state: "detached" });
  });
}

journeys("chats", {
  "the office and the owner write in one chat, and ask the assistant": {
    as: "office",
    beside: ["owner"],
    async go(office, owner) {
      await office.phone.goto("/chats");
      await office.taps("New chat, Tevita could");
      await owner.phone.goto("/chats/chat-summit");
      await owner.sees(owner.words("Tevita could, if the van is free."));

      const texts = ["Who brings the long ladder?", "Dan has it on the truck.", "@Zovri, what do you know?"];
      const [question = "", answer = "", asked = ""] = texts;
      // Both send together, and the question to the assistant waits until both messages are up.
      await Promise.all([says(office, question), says(owner, answer)]);
      await says(office, asked);

      for (const { sees, words } of [office, owner]) {
        await sees(words(/^I'm the sample business's assistant/));
        for (const text of texts) {
          await sees(words(text));
          // A message that was sent again after it had in fact arrived would be counted twice
          // here.
          assert.equal(await words(text).count(), 1, text);
        }
      }
    },
    changes: () => ["Wrote in a chat", "Wrote in a chat", "Wrote in a chat"],
  },
});
