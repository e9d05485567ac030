/*
 * Pins down the words on a job's card: its worth, its date and place, its stage, and how far off
 * it is. The cases add fields to one bare card and are measured against a fixed moment, so the
 * results don't depend on the day the tests run.
 */
import type { JobCard } from "@/records/jobs";
import { distance, stagePill, whenAndWhere, worth } from "./card-words";

/**
 * Months count from 0, so this is 6 March 2025, 3:30 pm local time.
 */
const now = new Date(2025, 2, 6, 15, 30).getTime();
const card: JobCard = { _id: "job", name: "Sign", lastActivityAt: 0 };

it("says what a job is worth to those who may see prices, and nothing of a job worth nothing", () => {
  expect(worth({ ...card, value: 1234.5 }, true)).toBe("$1,235");
  expect(worth({ ...card, value: 1234.5 }, false)).toBeUndefined();
  expect(worth({ ...card, value: 0 }, true)).toBeUndefined();
});

const date = new Date(2025, 2, 7, 14, 30).getTime();
// A label on the card beats the word for its key, so "Crane" replaces "Install". With neither, as
// for crane_date, the date stands alone. A due date is shown without its time, and line breaks in
// an address become single commas.
it.each<[string, Partial<JobCard>]>([
  ["Install Fri 7 Mar, 2:30 pm", { date, dateKey: "install_date" }],
  ["Crane Fri 7 Mar, 2:30 pm", { date, dateKey: "install_date", dateLabel: "Crane" }],
  ["Fri 7 Mar, 2:30 pm", { date, dateKey: "crane_date" }],
  ["Due Fri 7 Mar", { date, dateKey: "due_date" }],
  ["2 Bay St, Manly, NSW", { site: "2 Bay St,\r\n Manly\n\nNSW\n" }],
  ["Fri 7 Mar, 2:30 pm · Manly", { date, site: "Manly" }],
  ["", {}],
])("says when and where: %s", (words, more) => {
  expect(whenAndWhere({ ...card, ...more }, now)).toBe(words);
});

it("shows a hold before the stage, and a stage that the app doesn't know by its key", () => {
  expect(stagePill({ ...card, stage: "quoting", onHold: true })?.label).toBe("On hold");
  expect(stagePill({ ...card, stage: "quote_sent" })?.label).toBe("Quote sent");
  // An unknown stage falls back to its key, whereas a card with no stage gets no pill.
  expect(stagePill({ ...card, stage: "on_the_moon" })?.label).toBe("on_the_moon");
  expect(stagePill(card)).toBeUndefined();
});

it("counts what is overdue as late, and what is merely over as gone by", () => {
  // `date` is 7 March, so two days of 86,400,000 ms less makes it 5 March, one day before `now`.
  const yesterday = { ...card, date: date - 2 * 86_400_000 };
  expect(distance({ ...yesterday, stage: "quote_sent" }, now)).toEqual({ words: "1 day late", tone: "danger" });
  expect(distance({ ...yesterday, stage: "to_invoice" }, now)).toEqual({ words: "Yesterday", tone: "neutral" });
  expect(distance(card, now)).toBeUndefined();
});
