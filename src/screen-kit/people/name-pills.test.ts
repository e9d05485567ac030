/*
 * Checks the two halves of picked names in a text box: `pillInput` cuts a text into pieces to
 * draw, and `keepNamesWhole` compares the text before and after an edit. The names include one
 * that begins another.
 */
import { keepNamesWhole, pillInput } from "./name-pills";

const NAMES = ["Dan", "Dan Kowalski", "Patrol flags"];

test("picked names are drawn as pills, the longer one where one begins another", () => {
  const pills = (text: string) => pillInput(text, NAMES).map(({ text, isMarked }) => (isMarked ? `[${text}]` : text));
  expect(pills("Ask @Dan Kowalski or @Dan")).toEqual(["Ask ", "[@Dan Kowalski]", " or ", "[@Dan]"]);
  expect(pills("@dan, dan@Dan")).toEqual(["@dan, dan", "[@Dan]"]);
  expect(pills("")).toEqual([]);
});

test.each([
  ["Delete at the end of a name takes all of it", "Ask @Dan", "Ask @Da", { text: "Ask ", caret: 4 }],
  ["the blank behind a name goes alone", "Ask @Dan ", "Ask @Dan", { text: "Ask @Dan" }],
  ["a whole name goes as it was selected", "Ask @Dan now", "Ask  now", { text: "Ask  now" }],
  [
    "what is taken out from one name into another takes both",
    "To @Dan and @Patrol flags today",
    "To @Dalags today",
    { text: "To  today", caret: 3 },
  ],
  ["a letter typed over a selection is left alone", "Ask @Dan now", "Ask @Dxw", { text: "Ask @Dxw" }],
  ["typing on is left alone", "Ask @Dan", "Ask @Danny", { text: "Ask @Danny" }],
  ["one of two like letters beside a name", "aa@Dan", "a@Dan", { text: "a@Dan" }],
])("%s", (_what, previous, next, kept) => {
  // Where two names are hit, the stretch from 6 to 21 is gone. It cuts the names at 3–7 and 12–25,
  // so 3 to 25 goes and the caret lands at 3.
  expect(keepNamesWhole(previous, next, NAMES)).toEqual(kept);
});
