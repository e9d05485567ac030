import type { ReplyChoice } from "@/records/paper-mail";
import type { Quote, QuoteEmailed, QuoteSent } from "@/records/quotes";
import type { Instant } from "@/records/time";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { day, money } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import type { QuoteStanding } from "../papers/quote-standing";

const BEFORE_SENDING = ["enquiry", "quoting"];
const WAITS_FOR_A_QUOTE = [...BEFORE_SENDING, "quote_sent"];

/** Whether a job is at the point where its quote goes out. */
export const maySendQuote = (stage = "", latest?: Quote): boolean =>
  WAITS_FOR_A_QUOTE.includes(stage) || latest?.status === "sent";

/** What sending the quote now would do. */
export function aboutSending({ latest, draft, changed, isSameAgain }: QuoteStanding): string {
  if (draft)
    return changed
      ? `The job has changed since draft ${draft.reference}: marks a new quote as sent. Nothing goes to the customer by itself.`
      : `Marks draft ${draft.reference} as sent, as it was made. Nothing goes to the customer by itself.`;
  if (isSameAgain) return `Nothing has changed since ${latest?.reference}, so it's the same quote again.`;
  if (latest)
    return `Keeps ${changed ? "the job's new figures" : "it"} as the next quote. Nothing goes to the customer by itself.`;
  return "Email it from Zovri, share a link, or put it in Outlook. Nothing goes until you say so.";
}

/** The ways in which a quote reaches the customer, or is only marked. */
const QUOTE_SEND_CHOICES = [
  {
    key: "zovri",
    label: "Send from Zovri",
    subtitle:
      "Emails it with the quote attached. You check who it goes to and the words first, and the job moves to Quote sent once it's gone",
  },
  {
    key: "link",
    label: "Share a link",
    subtitle:
      "Marks it sent and moves the job to Quote sent, then opens your share sheet with the quote's own page, for a text, WhatsApp or email",
  },
  {
    key: "outlook",
    label: "Put in Outlook",
    subtitle: "Marks it sent and moves the job to Quote sent, and puts the email with the PDF in your drafts to send",
  },
  {
    key: "mark",
    label: "Just mark it as sent",
    subtitle: "Nothing goes to the customer from here. Share the PDF yourself with Quote above",
  },
] as const satisfies ChooserOption[];

export type SendWay = (typeof QUOTE_SEND_CHOICES)[number]["key"];

const MOVES_JOB = / and moves the job to Quote sent|, and the job moves to Quote sent once it's gone/;

/** Without a word of moving a job that is past that stage. */
export const sendWays = (stage = ""): (ChooserOption & { key: SendWay })[] =>
  QUOTE_SEND_CHOICES.map(({ subtitle, ...choice }) => ({
    ...choice,
    subtitle: BEFORE_SENDING.includes(stage) ? subtitle : subtitle.replace(MOVES_JOB, ""),
  }));

export const chooserTitle = ({ latest, isSameAgain }: QuoteStanding): string =>
  isSameAgain ? `Send ${latest?.reference} again` : "Send the quote";

/** The e-mail sheet names the quote that will go, where that one is there already. */
export function sheetTitle({ latest, draft, changed, isSameAgain }: QuoteStanding): string {
  if (draft && !changed) return `Send ${draft.reference}`;
  return isSameAgain ? `Send ${latest?.reference}` : "Send the quote";
}

/** Stands for "answer none of them". */
export const AS_NEW = "new-email";

/** The customer's e-mails that a draft can answer. */
export const replyOptions = (choices: readonly ReplyChoice[], now: Instant): ChooserOption[] => [
  ...choices.map(({ messageId, from, at, subject }, index) => ({
    key: messageId,
    label: joined([from?.name || from?.email || "Their email", at && day(at, now)]),
    subtitle: subject || "No subject",
    current: index === 0,
  })),
  { key: AS_NEW, label: "New email (not a reply)", subtitle: "To the same people, in a thread of its own" },
];

/** What marking a quote as sent has done. */
export function markedWords({ again, total, validUntil }: QuoteSent, withGst: string, now: Instant): string {
  if (again) return "It's the same quote as before: nothing has changed since it went.";
  const until = validUntil ? `, and the prices hold until ${day(validUntil, now)}` : "";
  return `${money(total)}${withGst}${until}.`;
}

/** Who has got a quote's e-mail. */
export function emailedWords({ to, cc = [], from, replied, replyMissed }: QuoteEmailed): string {
  const copying = cc.length ? `, copying ${cc.join(", ")}` : "";
  const how = replied
    ? ", as a reply to their email"
    : replyMissed
      ? ". Their email isn't in your mailbox, so it went as a new email"
      : "";
  return `To ${to.join(", ")}${copying}, from ${from}${how}.`;
}
