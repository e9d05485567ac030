/*
 * Makes up email conversations between the business and the people who write to it. A Talk names
 * the mailbox, the other person and the length, and talk turns it into that many messages, oldest
 * first, the last of them sent at lastMessageAt. Whose turn it is gets reckoned backwards from the
 * newest message, while ids, subjects and stock sentences go by the position from the start.
 */
import type { MailMessage } from "../../../src/records/mail";
import type { Instant } from "../../../src/records/time";
import { pick } from "../../engine/pick";

const HOUR = 3_600_000;

export const TEAM_ADDRESS = "harbour-lane@mail.zovri.example";

/** Who writes to the business, by their contacts' keys and a few that nobody knows. */
export const WRITERS = {
  amira: { name: "Amira Haddad", email: "amira@brightwatercafe.example" },
  beatrix: {
    name: "Beatrix van der Westhuizen-Montgomery",
    email: "beatrix.vanderwesthuizen-montgomery@northbeachslsc.example",
  },
  chloe: { name: "Chloe Adams", email: "accounts@metrobuild.example" },
  frances: { name: "Frances Doyle", email: "principal@stbrendans.example" },
  goran: { name: "Goran Petrović", email: "gpetrovic@metrobuild.example" },
  hannah: { name: "Hannah Brook", email: "hannah@kirrasolar.example" },
  jack: { name: "Jack Sorensen", email: "jack@brightwatercafe.example" },
  luna: { name: "Luna Dental", email: "reception@lunadental.example" },
  marcus: { name: "Marcus Lee", email: "marcus@oakandash.example" },
  oliver: { name: "Oliver Pratt", email: "oliver.pratt@elleryhotel.example" },
  priya: { name: "Priya Raman", email: "priya@fieldworkevents.example" },
  ruth: { name: "Ruth Okello", email: "ruth.okello@riverside.example" },
  acrylics: { name: "Southern Acrylics", email: "sales@southernacrylics.example" },
  newsletter: { name: "Sign & Print Weekly", email: "news@signandprint.example" },
  stranger: { email: "j.moreau@post.example" },
} satisfies Record<string, { name?: string; email: string }>;

/** The colleagues whose mail is here. */
const OWNERS: Record<string, { name: string; email: string }> = {
  office: { name: "Tom Whitfield", email: "tom@harbourlanesigns.example" },
  owner: { name: "Grace Okafor", email: "grace@harbourlanesigns.example" },
  installer: {
    name: "Dan Kowalski-Featherstonehaugh",
    email: "dan@harbourlanesigns.example",
  },
  shared: { name: "Harbour Lane Signs", email: TEAM_ADDRESS },
};

/**
 * Each line here is answered by the line at the same place in WE_SAY, so a sentence added or moved
 * in one list needs the same in the other.
 */
const THEY_SAY = [
  "Hi,\n\nthanks for the drawing. Could the letters be a little larger? From across the road you can hardly read them.",
  "That works for us. When would you need access?",
  "Sorry for the slow answer, I was on leave. The measurements are right, only the door opens the other way.",
  "Great. Please send the invoice to accounts, with our order number on it.",
  "One more thing: the landlord wants to see the fixings before anybody drills into the heritage wall.",
];
const WE_SAY = [
  "Of course. A new drawing comes this afternoon.",
  "Any morning next week, before eight if we may, so that the van can stand in front.",
  "No worries. We'll turn the bracket around.",
  "Will do. Thank you!",
  "We'll bring a sample of the fixings along. They leave no marks.",
];

interface Talk {
  id: string;
  subject: string;
  /**
   * A key of OWNERS. With any other, our side gets a blank name and address.
   */
  mailbox: string;
  with: keyof typeof WRITERS;
  lastMessageAt: Instant;
  count: number;
  /**
   * By position from the oldest message. Where it has no entry, a stock sentence fills in.
   */
  said?: readonly string[];
  /** The business wrote last. */
  isAnswered: boolean;
  /** What is special about the newest message. */
  newest?: Partial<MailMessage>;
  /** The same of the newest one that is theirs. */
  asks?: Partial<MailMessage>;
}

/** The messages of a conversation, a few hours apart, in which they and we take turns. */
export const talk = ({ id, subject, mailbox, count, said, isAnswered, newest, asks, ...thread }: Talk): MailMessage[] =>
  Array.from({ length: count }, (_, index): MailMessage => {
    // How many messages come after this one: 0 for the newest.
    const back = count - 1 - index;
    const us = OWNERS[mailbox] ?? { name: "", email: "" };
    const them = WRITERS[thread.with];
    // Turns alternate back from the newest message, which is ours exactly when isAnswered. With a
    // count of 3 and isAnswered false, back runs 2, 1, 0, and the messages are theirs, ours,
    // theirs.
    const isOurs = (back % 2 === 0) === isAnswered;
    // The spreads at the end override what stands above them, and newest comes last, so it wins
    // over asks. One of the two newest messages is theirs, so asks lands on that one alone. A
    // single message of ours takes no asks. The index is halved for the stock sentences because
    // both sides share the count: messages 0 and 1 both take sentence 0.
    return {
      _id: `${id}-${index + 1}`,
      direction: isOurs ? "outbound" : "inbound",
      from: isOurs ? us : them,
      to: [isOurs ? them : us],
      subject: index ? `Re: ${subject}` : subject,
      sentAt: thread.lastMessageAt - back * 5 * HOUR,
      body: said?.[index] ?? pick(isOurs ? WE_SAY : THEY_SAY, Math.floor(index / 2)),
      ...(mailbox !== "shared" && { provider: "microsoft", externalId: `${id}/${index + 1}+AAk=` }),
      ...(back < 2 && !isOurs && asks),
      ...(back === 0 && newest),
    };
  });
