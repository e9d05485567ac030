import type { ModelChoice } from "@/records/chats";
import { costSigns, tagsAssistant } from "./chat-words";

test.each([
  ["@Zovri what's left?", true],
  ["Ask (@zovri)", true],
  ["So\n@ZOVRI, when?", true],
  ["mail@zovri.example", false],
  ["@zovris", false],
  ["@zovri_2", false],
])("%j asks the assistant: %s", (body, asks) => {
  expect(tagsAssistant(body)).toBe(asks);
});

test("what a model costs, in signs", () => {
  const signs = [4.9, 5, 12, 12.5, 25, 30].map((outPerM) => costSigns({ outPerM } as ModelChoice));
  expect(signs).toEqual(["$", "$$", "$$", "$$$", "$$$", "$$$$"]);
});
