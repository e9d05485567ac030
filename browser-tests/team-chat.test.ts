/*
 * Tests the team's chat from two sides: two people who write in one room at the same time, and the
 * mark on a mentioned name in a long message. `says` repeats a send that was lost without sending
 * twice, which the exact counts at the end rely on.
 */
import assert from "node:assert/strict";
import { test } from "node:test";
import { journeys } from "./journeys";
import type { Person } from "./person";
import { openPreview } from "./preview";

const BOX = "Message the team";

/** Says something, and says it again for as long as it stands in the composer. */
async function says({ phone, taps, types, until, words }: Person, text: string): Promise<void> {
  const box = phone.getByLabel(BOX).last();
  await types(BOX, text);
  await until(words(text), async () => {
    // An empty box means that the message has left, even if it isn't shown yet. Tapping again
    // would then have nothing to send.
    if (await box.inputValue()) await taps("Send");
  });
}

journeys("team chat", {
  "the office and a printer talk about a job at the same time": {
    as: "office",
    beside: ["printer"],
    async go(office, printer) {
      const people = [office, printer];
      const talk = ["Who has the long ladder?", "Can I have the flags today?", "They are on the bench", "Thanks"];
      const [question = "", other = "", answer = "", thanks = ""] = talk;

      await Promise.all(people.map(({ phone }) => phone.goto("/chat/room?jobId=job-1044")));
      // The first two messages cross each other, so their order is left open and isn't checked.
      await Promise.all([says(office, question), says(printer, other)]);
      await says(office, answer);
      await says(printer, thanks);
      for (const { sees, words } of people) {
        for (const text of talk) await sees(words(text));
        // Counting doesn't wait, so the texts are first seen one by one. A message sent twice
        // would give a 2, and a lost one a 0.
        assert.deepEqual(await Promise.all(talk.map((text) => words(text).count())), [1, 1, 1, 1]);
      }
    },
    changes: () => [],
  },
});

const { newPhone } = openPreview();

test("the mark on a name goes along when a long message scrolls", async () => {
  const phone = await newPhone({ as: "office" });
  await phone.goto("/chat/room?channel=general");
  const box = phone.getByLabel(BOX).last();
  // Six times the sentence makes the text taller than the box, so that it has to scroll.
  await box.fill("The flags for the surf club go on the van first thing on Thursday. ".repeat(6));
  await phone.getByLabel("Mention someone").last().click();
  await phone.getByText("Mei Tanaka").last().click();
  await box.press("Control+End");
  const mark = phone.locator("[aria-hidden] span", { hasText: /^@Mei Tanaka$/ });
  const isInside = async () => {
    const [frame, marked] = await Promise.all([box.boundingBox(), mark.boundingBox()]);
    // The mark must lie wholly within the box, top and bottom. A missing frame or mark counts as
    // outside.
    return !!frame && !!marked && marked.y > frame.y && marked.y + marked.height < frame.y + frame.height;
  };
  // The scroll may lag behind the key, so it gets 50 tries of 100 ms, about five seconds.
  for (let tries = 0; tries < 50 && !(await isInside()); tries += 1) await phone.waitForTimeout(100);
  assert.ok(await isInside(), "the mark has left the box");
});
