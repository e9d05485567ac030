import type { Quote } from "@/records/quotes";
import { quoteStanding } from "../papers/quote-standing";
import { aboutSending, chooserTitle, emailedWords, markedWords, maySendQuote, sheetTitle } from "./send-words";
import { foundPrices } from "./without-price";

const now = new Date(2026, 2, 20).getTime();
const quote = (status: Quote["status"]): Quote => ({ _id: "1", reference: "Q12", status, total: 900, sentAt: now });

test.each<[string, Quote["status"] | undefined, boolean, RegExp, string, string]>([
  ["no quote", undefined, false, /^Email it from Zovri/, "Send the quote", "Send the quote"],
  ["a draft", "draft", false, /^Marks draft Q12 as sent, as it was made/, "Send the quote", "Send Q12"],
  [
    "a draft of a changed job",
    "draft",
    true,
    /^The job has changed since draft Q12/,
    "Send the quote",
    "Send the quote",
  ],
  ["the same again", "sent", false, /^Nothing has changed since Q12/, "Send Q12 again", "Send Q12"],
  ["new figures", "sent", true, /^Keeps the job's new figures/, "Send the quote", "Send the quote"],
  ["another try after a no", "declined", false, /^Keeps it as the next quote/, "Send the quote", "Send the quote"],
])("sending with %s", (_case, status, changedSinceSent, about, title, sheet) => {
  const standing = quoteStanding({ quotes: status ? [quote(status)] : [], changedSinceSent });
  expect(aboutSending(standing)).toMatch(about);
  expect([chooserTitle(standing), sheetTitle(standing)]).toEqual([title, sheet]);
});

test("a quote goes out until the customer has said yes", () => {
  const cases = [maySendQuote("enquiry"), maySendQuote("in_progress", quote("sent"))];
  expect([...cases, maySendQuote("in_progress", quote("accepted")), maySendQuote()]).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test("what has become of it is said in full", () => {
  const sent = { quoteId: "1", reference: "Q12", total: 1234.5 };
  expect(markedWords(sent, " with GST", now)).toBe("$1,235 with GST.");
  expect(markedWords({ ...sent, validUntil: now }, "", now)).toBe("$1,235, and the prices hold until Fri 20 Mar.");
  expect(markedWords({ ...sent, again: true }, "", now)).toMatch(/^It's the same quote as before/);
  const mail = { reference: "Q12", to: ["ann@b.example", "bo@b.example"], from: "us@s.example" };
  expect(emailedWords(mail)).toBe("To ann@b.example, bo@b.example, from us@s.example.");
  expect(emailedWords({ ...mail, to: ["a@b.example"], cc: ["c@s.example"], replied: true })).toBe(
    "To a@b.example, copying c@s.example, from us@s.example, as a reply to their email.",
  );
});

test.each([
  [[undefined, undefined], undefined],
  [[120, undefined, undefined], "Zovri has a price for 1 of them."],
  [[120, 80], "Zovri has a price for all of them."],
])("of lines with AI prices %j", (prices, words) => {
  expect(foundPrices(prices.map((ai, index) => ({ id: String(index), ai })))).toBe(words);
});
