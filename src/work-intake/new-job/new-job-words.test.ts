import type { EmailJobFile } from "@/records/email-files";
import type { JobCandidate } from "@/records/job-candidates";
import { jobCode } from "@/records/status-words";
import { aboutFile, placeOf } from "./email-files/file-words";
import { customerWords } from "./email-words";
import { numberWords } from "./number-words";

test.each<["own" | "job", string, string]>([
  ["own", "quoting", "This will be quote Q7. It gets a job number when it's accepted."],
  ["own", "in_progress", "This will be job JP1083."],
  ["job", "quoting", "This will be job QP1083."],
])("with %s numbers for quotes, a job that is at %s is told its number", (quotes, stage, words) => {
  expect(numberWords({ quotes, number: 1083, nextQuote: 7 }, stage, jobCode)).toBe(words);
});

test.each<[string, Partial<EmailJobFile>, string, string]>([
  [
    "one to ask about",
    { download: "ask", service: "wetransfer" },
    "WeTransfer tells them it was downloaded",
    "Download",
  ],
  ["one on its way", { kind: "link", download: "auto", service: "box", from: "Ruth" }, "From Box · From Ruth", "Files"],
  [
    "one that was fetched",
    { download: "auto", fromLink: "google", line: { label: "01 · Banner" }, from: "Ruth" },
    "Downloaded from Google Drive · Looks like 01 · Banner",
    "Files",
  ],
  ["one that couldn't be", { kind: "link", couldNot: true, goes: "email", what: "Fonts" }, "", "In the email"],
  ["what the job is made from", { goes: "production", what: "The order" }, "The order", "Production file"],
  ["a page", { kind: "link", goes: "production" }, "", "Production link"],
])("of what came with an e-mail, %s says what it is and where it goes", (_which, members, about, place) => {
  const file: EmailJobFile = { key: "1", name: "A", kind: "file", ...members };
  expect([aboutFile(file), placeOf(file, false)]).toEqual([about, place]);
});

test("the customer whom an e-mail names comes with the contact, or with a stranger to add", () => {
  const request = { companyName: "Ellery" } as JobCandidate;
  expect([
    customerWords(),
    customerWords(request, { customer: "Somebody else", contact: "Oliver" }),
    customerWords(undefined, { customer: "Kirra", sender: "Hannah" }),
  ]).toEqual([
    "Leave it empty and Zovri uses the customer the email is from, when it knows them.",
    "Leave it empty and it's Ellery, from the email, with Oliver as the contact.",
    "Leave it empty and it's Kirra, from the email. Hannah isn't saved as one of their people yet: add them on the job.",
  ]);
});
