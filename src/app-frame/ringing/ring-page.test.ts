import type { RingCard } from "@/records/ring";
import { type RingStage, ringPage } from "./ring-page";

const ringSaying = (words: string): RingCard => ({
  id: "ring-1",
  secret: "s",
  title: words,
  said: words,
  script: { v: 1, title: words, caption: words, buttons: [{ action: words, label: words }] },
});
const tags = (page: string) => page.match(/<[^>]*>/g);

test.each<RingStage>(["ringing", "answered", "telling", "lost"])(
  "no word of a ring becomes a part of its %s page",
  (stage) => {
    const hostile = `"><a href="ring:answer">Go</a><script>go()</script><img src=x onerror=go()>&lt;b&gt;`;
    expect(tags(ringPage(ringSaying(hostile), stage))).toEqual(tags(ringPage(ringSaying("Go"), stage)));
  },
);

test("a ring can be answered as the phone's settings promise, also when this app doesn't know its answers", () => {
  const page = ringPage({ ...ringSaying("Go"), script: undefined }, "ringing");
  expect(page).toMatch(/"ring:0">Got it<.*"ring:1">Remind me</);
});
