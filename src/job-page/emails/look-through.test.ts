import { hasEnded, type LookThrough, readingFacts, statusWords } from "./look-through";

const found = [{ threadId: "1", subject: "Keys", verdict: "this", likely: true }];

test.each<[LookThrough, words: string, ended: boolean]>([
  [{ read: 0, found: [] }, "Finding the conversations to read…", false],
  [{ total: 0, read: 0, found: [] }, "No mail with this job's customer, contact, number or name to read.", true],
  [{ total: 9, read: 0, found: [] }, "Reading 1 of 9…", false],
  [{ total: 9, read: 8, found }, "Reading 9 of 9…", false],
  [{ total: 9, read: 9, found }, "Read 9. 1 looks like this job's.", true],
  [{ total: 9, read: 9, found: [...found, ...found] }, "Read 9. 2 look like this job's.", true],
  [{ total: 9, read: 9, found: [] }, "Read 9. None of them read as this job's.", true],
  [{ total: 9, read: 4, found, failure: "No signal." }, "No signal.", true],
])("%o", (state, words, ended) => {
  expect(statusWords(state)).toBe(words);
  expect(hasEnded(state)).toBe(ended);
});

test("how likely a conversation is the job's", () => {
  const [reading] = found;
  expect(reading && readingFacts(reading)).toBe("Very likely this job");
  expect(reading && readingFacts({ ...reading, likely: false, summary: "Jack has them." })).toBe(
    "Possibly this job · Jack has them.",
  );
});
