import type { RingCard } from "@/records/ring";
import { ringView } from "@/records/ring-view";
import { afterAnswer, afterEvent, type RingState } from "./ring-state";
import { replyTo } from "./ring-view";

const ring: RingCard = { id: "ring-1", secret: "s", title: "Nobody is on it", said: "Zovri here. Hello. Press 1." };
const ringing: RingState = { ring, live: true, answered: false, speaker: false };

test("a ring that rings again can be answered again; whatever else happens to it, its answer stays", () => {
  const answered = afterEvent(ringing, { type: "got_it" });
  const ended = afterEvent(answered, { type: "ended" });
  expect(ended).toMatchObject({ live: false, choice: { action: "got_it", arrived: true } });
  const later = afterEvent(ended, { type: "action", action: "on_my_way" });
  expect(later.choice?.action).toBe("on_my_way");
  expect(afterEvent(later, { type: "ringing", ring })).toEqual({ ...ringing, choice: undefined });
});

test("an answer that got lost is open again, unless the phone shows another ring by then", () => {
  const sent: RingState = { ...ringing, choice: { action: "got_it", arrived: false } };
  expect(afterAnswer(sent, ring, "got_it", false).choice).toBeUndefined();
  expect(afterAnswer(sent, ring, "got_it", true).choice?.arrived).toBe(true);
  const next: RingState = { ...sent, ring: { ...ring, id: "ring-2" } };
  expect(afterAnswer(next, ring, "got_it", true)).toBe(next);
  expect(afterAnswer(ringing, ring, "got_it", true)).toBe(ringing);
});

const buttons = [{ action: "got_it", label: "Got it", reply: { text: "Thanks." } }];

test.each([
  [{}, { title: ring.title, words: "Hello.", answers: [] }],
  [{ href: "/app/home" }, { title: ring.title, words: "Hello.", answers: [], target: "/app/home" }],
  [
    { href: "/app/home", script: { v: 1, title: "Install", caption: "Zovri here. At 8.", buttons } },
    { title: "Install", words: "At 8.", answers: buttons, target: "/app/home" },
  ],
  [
    { href: "/app/home", script: { v: 2, title: "Install", caption: "At 8.", open: "/app/todos", buttons } },
    { title: ring.title, words: "At 8.", answers: [], target: "/app/todos" },
  ],
])("a ring with %j shows what this app understands of it", (given, shown) =>
  expect(ringView({ ...ring, ...given })).toEqual(shown),
);

test("an answer without a reply of its own is still confirmed", () => {
  expect(["got_it", "elsewhere"].map((action) => replyTo(action, buttons))).toEqual(["Thanks.", "Done. Zovri has it."]);
});
