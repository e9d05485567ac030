/*
 * Talks to the assistant in two ways: a long answer that goes on while the app is out of sight,
 * and a request that changes a job. The first has to leave one question and one answer behind, the
 * second an entry in the list of changes.
 */
import assert from "node:assert/strict";
import type { Page } from "playwright-core";
import { journeys } from "./journeys";

const ASSISTANT = "Message your assistant";

/** Another app comes to the front for so many seconds. */
async function putsAway(phone: Page, seconds: number): Promise<void> {
  const setHidden = (isHidden: boolean) =>
    phone.evaluate(
      (state) => {
        // This lays a property of the page's own document over the browser's. It has to stay
        // configurable, or the second call, which sets it back to visible, would throw.
        Object.defineProperty(document, "visibilityState", { value: state, configurable: true });
        // Changing the value sets off no event, so the app is told by hand.
        document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
      },
      isHidden ? "hidden" : "visible",
    );
  await setHidden(true);
  await phone.waitForTimeout(seconds * 1000);
  await setHidden(false);
}

journeys("conversations", {
  "the office puts the app away while the assistant is at a long answer": {
    as: "office",
    async go({ phone, sees, taps, types, words }) {
      const question = "Go through every open job";
      await phone.goto("/assistant");
      await types(ASSISTANT, question);
      await taps("Send");
      // The answer has to be under way before the app is put aside, or the journey would prove
      // nothing.
      await sees(words("Thinking…"));
      await putsAway(phone, 15);
      await sees(words(/^I went through all/));
      assert.deepEqual([await words(question).count(), await words(/^I went through all/).count()], [1, 1]);
    },
    changes: () => [],
  },

  "the owner has the assistant move a job on": {
    as: "owner",
    async go({ phone, sees, taps, types, words }) {
      await phone.goto("/assistant");
      await types(ASSISTANT, "Move @patrol");
      await taps("Name Patrol flags");
      // Typing key by key adds to what the box holds, and so keeps the name just chosen; filling
      // the box would replace it.
      await phone.getByLabel(ASSISTANT).pressSequentially("on, please");
      await taps("Send");
      await sees(words(/^Done: it's at/));
    },
    changes: () => ["Moved Patrol flags and beach signs to To invoice"],
  },
});
