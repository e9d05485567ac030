import type { GuideStep } from "@/records/guides";
import { filmPage, readNews, seekMessage } from "./film-page";
import { asksHow, guideIcon, whereInGuide } from "./guide-words";
import { beatOf, stepAt } from "./lit-step";
import { hintOf } from "./walk-hints";
import { zoomedOn } from "./walk-zoom";

test("words of guides", () => {
  const questions = ["How do I send a proof", "  Can I add a zone", "what's a zone", "Guide"];
  expect(questions.map(asksHow)).toEqual([true, true, true, true]);
  expect(["however", "guides", "helpful", "can  i", "quote how"].map(asksHow)).not.toContain(true);
  expect([guideIcon("send"), guideIcon("made up"), guideIcon(), guideIcon("constructor")]).toEqual([
    "send-outline",
    "book-outline",
    "book-outline",
    "book-outline",
  ]);
  const hit = { slug: "a", guideTitle: "Quotes", heading: "Send it" };
  expect(whereInGuide({ ...hit, kind: "step", stepNumber: 2 })).toBe("Quotes · Step 2");
  expect(whereInGuide({ ...hit, kind: "step" })).toBe("The whole guide");
  expect(whereInGuide({ ...hit, kind: "tip" })).toBe("Quotes · Tips");
});

test("the step that the film is at is lit, a moment early", () => {
  const step = (id: string, at?: number): GuideStep => ({ id, title: id, body: "", at });
  const steps = [step("one", 0), step("two", 12.5), step("untimed"), step("three", 40)];
  expect([undefined, 0, 12.4, 12.46, 90].map((seconds) => stepAt(steps, seconds))).toEqual([
    undefined,
    "one",
    "one",
    "two",
    "three",
  ]);
  const beats = ["one", "two", "two"].map((of) => ({ step: of, kind: "look", words: "" }));
  expect([beatOf(beats, "two"), beatOf(beats, "three"), beatOf(beats, undefined)]).toEqual([1, undefined, undefined]);
});

test("no address can end the film's script, and only what the page means to say is heard", () => {
  const html = filmPage({ video: "https://films.example/a.mp4?</script><script>alert(1)</script>" }, 4);
  expect(html.match(/<\/script>/g)).toHaveLength(1);
  expect([readNews("4"), readNews("{"), readNews("null"), readNews('{"t":2}')]).toEqual([{}, {}, {}, { t: 2 }]);
  expect(JSON.parse(seekMessage(Number.NaN, true))).toEqual({ at: 0, play: true });
});

test("a walk zooms on what is ringed, and never past the picture's edge", () => {
  expect(zoomedOn([0.4, 0.4, 0.2, 0.2], 320, 200)).toEqual([{ translateX: 0 }, { translateY: 0 }, { scale: 2 }]);
  expect(zoomedOn([0, 0, 0.1, 0.1], 320, 200)).toEqual([{ translateX: 160 }, { translateY: 100 }, { scale: 2 }]);
  expect(hintOf({ kind: "click", words: "", action: "Click Send" })).toBe("Tap Send (it's ringed)");
});
