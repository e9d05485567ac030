/*
 * Builds the sample server's conversations from short notes. Several tables hold just what differs
 * from thread to thread; SAMPLES brings their entries into one shape, SampleThread, and adds the
 * threads that are written out singly. sampleThreads then fills in defaults, turns days and times
 * into instants with the business's own functions, and has talk make the messages. Ids of table
 * entries come from their position, and tests and other samples refer to them, so a new entry
 * belongs at the end of its table.
 */
import type { MailMessage } from "../../../src/records/mail";
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import { orderMail } from "../job-candidates/orders";
import { FILES_TO_COME, IN_HTML, WITH_FILES } from "./odd-mail";
import type { StoredThread } from "./rows";
import { talk, type WRITERS } from "./small-talk";

/**
 * Taken from the keys of WRITERS, so a thread by somebody who isn't described there doesn't
 * compile.
 */
type Writer = keyof typeof WRITERS;

/**
 * A field of a stored thread that is given here reaches the row as it is, apart from snoozedUntil.
 * The three that are left out are worked out instead: _id comes from id, lastMessageAt from at,
 * and messages from talk. What a sample doesn't give gets a default in sampleThreads or stays
 * undefined.
 */
interface SampleThread extends Partial<Omit<StoredThread, "_id" | "messages" | "lastMessageAt">> {
  /**
   * Becomes the row's _id, and orderMail is asked with it. It has to be unique across all the
   * tables, whose entries get a prefix and a number from 1: the second entry of UNFILED is
   * thread-cafe-2, and the seventh for the shared mailbox is thread-shared-7, which the linked
   * files refer to.
   */
  id: string;
  /**
   * "with" is a reserved word, so sampleThreads has to rename it when it takes a sample apart.
   */
  with: Writer;
  /**
   * The time of the latest message; past turns the pair into lastMessageAt. The samples use day 0
   * and negative days, so [-2, "16:40"] is the afternoon two days before day 0. The entries of
   * SAMPLES aren't sorted by it, so a list that needs an order has to sort, as needsReply does.
   */
  at: [day: number, time: ClockTime];
  /** How many messages it has. */
  count?: number;
  /** What they say, the oldest first; left out, what is said every day. */
  said?: readonly string[];
  /**
   * Handed to talk for what the texts in said can't express, such as attachments, copies, HTML or
   * an empty body. It is only part of a message: thread-colours gives body and cc and leaves the
   * rest out.
   */
  newest?: Partial<MailMessage>;
}

/** Conversations with the cafe that nobody has filed on a job, the newest first. */
const UNFILED: [subject: string, summary?: string, said?: string][] = [
  [
    "Job 1042: who has the keys?",
    "The new shopfront goes up while Amira is away. Jack opens up.",
    "I'm away when the new shopfront goes up. Jack has the keys and opens up for you.",
  ],
  [
    "Invoice for the new menu",
    "Accounts ask for a copy.",
    "Could you send accounts a copy of the invoice for the menu?",
  ],
  [
    "Re: shopfront",
    "Could the old sign be kept for the staff room?",
    "Please don't throw the old sign away. We'd love to have it in the staff room.",
  ],
  ["Loyalty cards", "Do you print these, too?"],
  ["Opening hours over the long weekend", undefined, "We are open all weekend, from eight to two."],
  [
    "Fwd: parking in Marrickville Road",
    "The council has answered about the loading zone and the footpath.",
    "See below: you may stand in the loading zone until eight, and the footpath has to stay open.",
  ],
  ["Thank you!", "Everybody loves the windows.", "Three people have taken photos of the windows already. Thank you!"],
  ["Newsletter", "The new blend is here.", "The new blend is here. Bring this e-mail and the first cup is on us."],
  [
    "",
    "A photo of the street, taken from across the road, with the new shopfront drawn on it by hand.",
    "This is how I see it.",
  ],
];

/** What an event for eight hundred people does to an inbox. */
const SUMMIT: [subject: string, said: string][] = [
  ["Wi-Fi names on the wayfinding", "Could the name of the Wi-Fi go on the wayfinding signs, under the arrows?"],
  ["Hall B: one door fewer", "The left door of hall B stays shut, so it needs no sign."],
  ["Speaker portraits, part 2", "Here are the other eleven portraits."],
  ["Speaker portraits, part 1", "The first twelve portraits. The others follow when I have them."],
  ["Who pays for the forklift?", "The venue wants to know who pays for the forklift. Is it in your quote?"],
  ["Dock pass", "Your driver needs a pass for the dock. Which van is it, and who drives?"],
  ["Carpet colour", "The carpet is dark blue now, so the floor arrows had better be yellow."],
  ["Re: Quote Q1043", "The quote is fine with us. Please go ahead."],
  ["Sponsor levels", "Gold sponsors come first on the walls, then silver. The list is final."],
  [
    "Floor plan, third version",
    "The third version of the floor plan has two new doors. Does that change any of the signs?",
  ],
];

/**
 * The third place holds either the number of messages or their texts. SAMPLES tells the two apart
 * by typeof and sets count for the one and said for the other: 12 asks for twelve messages without
 * giving their words, and a list of three texts makes three. An entry without a state becomes
 * "done" in sampleThreads.
 */
type Everyday = [by: Writer, subject: string, said: number | readonly string[], state?: StoredThread["state"]];

/** What else lies about in a mailbox: who wrote, about what, and what was said or how many messages there are. */
const EVERYDAY: Record<string, Everyday[]> = {
  office: [
    [
      "marcus",
      "For lease boards: Rowe Street",
      [
        "Hi Marcus,\n\nthe next boards are ready. Where do they go?",
        "Numbers 5 and 11, please. The old ones can come down.",
        "Will do. Is there somebody who lets us into number 11?",
      ],
      "waiting_on_them",
    ],
    [
      "acrylics",
      "Your order has left the warehouse",
      ["Two boxes are on their way. The driver rings before he comes."],
    ],
    ["hannah", "Solar van wraps, round two", 12, "scheduled"],
    ["oliver", "Ballroom directory", 2, "waiting_on_us"],
    ["ruth", "Playground rules in five languages", 40, "waiting_on_them"],
    ["chloe", "Statement for the quarter", ["Could you send us a statement of what is still open?"]],
    ["beatrix", "Flags for the nippers", 6, "waiting_on_us"],
    ["stranger", "price for a small sign??", 1, "needs_triage"],
  ],
  owner: [
    [
      "marcus",
      "Rent review",
      [
        "Hi Marcus,\n\nour lease says that the rent is looked at this year. What does the owner have in mind?",
        "Hi Grace,\n\nthree per cent, and the roof gets done before winter.",
        "Can he put the roof in writing?",
        "He can. Shall I send you the new lease with both in it?",
      ],
      "waiting_on_us",
    ],
    [
      "acrylics",
      "New terms from next month",
      [
        "Could we have 30 days in place of 14?",
        "From next month you have 30 days to pay, and delivery is free from $500.",
      ],
      "needs_triage",
    ],
    [
      "oliver",
      "Lunch on Thursday?",
      ["The rooftop is open again. Lunch on Thursday?", "With pleasure. At one?", "One it is."],
    ],
    [
      "hannah",
      "A reference for your new installer",
      [
        "Hi Grace,\n\nTevita has put our name on his application. He was with us for four years and never late.",
        "Thank you, that is good to hear. Would you take him back?",
      ],
      "waiting_on_them",
    ],
    ["ruth", "Panel of preferred suppliers", 9, "scheduled"],
    [
      "stranger",
      "Application: sign writer",
      ["Hello,\n\nI paint signs by hand and am looking for two days a week. May I show you my work?"],
      "needs_triage",
    ],
    [
      "chloe",
      "Retention money",
      [
        "The retention for the first hoarding is paid out twelve months after it came down.",
        "Thank you. Do we have to ask for it?",
        "No, it comes by itself.",
      ],
    ],
  ],
  shared: [
    ["stranger", "Quote for a food truck", 1, "needs_triage"],
    [
      "marcus",
      "Sold stickers",
      ["How many stickers do you have left?", "Enough until the end of the year, thank you."],
    ],
    ["goran", "Hoarding: gate moved by two metres", 7, "waiting_on_us"],
    [
      "frances",
      "Honour board, names to add",
      [
        "We have this year's names for the honour board.",
        "Lovely. Could you send them as a list, spelled as they should stand?",
      ],
      "waiting_on_them",
    ],
    ["beatrix", "Tower number", ["The number on our tower has faded. Is it still under warranty?"]],
    [
      "ruth",
      "Bins",
      [
        "Hi,\n\ncould we talk about the bins in the park? Half of them end up where they shouldn't.",
        "Of course, Ruth. When does it suit you?",
      ],
    ],
    ["oliver", "Menus for the terrace", 4, "waiting_on_us"],
  ],
  installer: [
    [
      "goran",
      "Gate code for Saturday",
      [
        "Is somebody there on Saturday to let us in?",
        "Nobody is. I'll change the code for you: which four digits would you like?",
      ],
      "waiting_on_us",
    ],
    [
      "acrylics",
      "Your fixings are ready to pick up",
      ["Your fixings are at the counter, under your name."],
      "needs_triage",
    ],
    ["marcus", "Thanks for coming so early", ["The boards were up before the first buyer came. Thank you!"]],
  ],
};

/** What the suggestions for jobs were read in. */
const READ_FOR_JOBS: [by: Writer, subject: string, said: string, ...filedOn: string[]][] = [
  [
    "amira",
    "Re: Proofs of the shopfront",
    "All good, please go ahead.\n\nCould somebody come by once more on the morning before the long weekend? Half past nine suits us.",
    "job-1042",
    "company-brightwater",
  ],
  [
    "jack",
    "Opening night",
    "We open the doors at six and would love to have the neon on by then.",
    "job-1042",
    "company-brightwater",
  ],
  ["luna", "Our order number", "Please put LUNA-2231 on the invoice.", "job-1047", "company-luna"],
  [
    "beatrix",
    "The honour board",
    "Thank you for the quote. One of our members is painting the honour board now, so we won't need yours.",
    "job-1062",
    "company-northbeach",
  ],
];

/**
 * In the tables the index makes both the id and the time, so moving an entry changes both. The
 * first entry for a mailbox is one day back at 9:40 and the eighth is eight days back at 16:40; a
 * sixteenth would get 24:40, which is no time of day. UNFILED goes back three days at a step, from
 * -1 to -25, and its threads are on a company but on no job. The threads written out singly cover
 * special cases, among them an empty subject, 200 messages, a snooze, a deletion and bulk mail.
 */
const SAMPLES: SampleThread[] = [
  ...READ_FOR_JOBS.map(
    ([by, subject, words, ...filedOn], index): SampleThread => ({
      id: `thread-read-${index + 1}`,
      with: by,
      subject,
      said: [words],
      at: [-1, `${13 + index}:10`],
      filedOn,
    }),
  ),
  ...UNFILED.map(
    ([subject, summary, words], index): SampleThread => ({
      id: `thread-cafe-${index + 1}`,
      with: "amira",
      subject,
      summary,
      said: words ? [words] : undefined,
      at: [-1 - index * 3, "12:25"],
      filedOn: ["company-brightwater"],
    }),
  ),
  ...SUMMIT.map(
    ([subject, words], index): SampleThread => ({
      id: `thread-summit-${index + 1}`,
      with: "priya",
      subject,
      said: [words],
      mailbox: "shared",
      at: [-1 - index, "16:10"],
      filedOn: ["job-1043", "company-fieldwork"],
    }),
  ),
  ...Object.entries(EVERYDAY).flatMap(([mailbox, threads]) =>
    threads.map(
      ([by, subject, said, state], index): SampleThread => ({
        id: `thread-${mailbox}-${index + 1}`,
        with: by,
        subject,
        mailbox,
        ...(typeof said === "number" ? { count: said } : { said }),
        state,
        at: [-index - 1, `${9 + index}:40`],
        unread: state === "needs_triage",
      }),
    ),
  ),
  {
    id: "thread-colours",
    with: "amira",
    subject: "Re: Re: Fwd: colours for the lightbox",
    summary: "Amira would like the warm white, and asks whether the timer can go off at midnight.",
    at: [0, "08:12"],
    count: 5,
    state: "waiting_on_us",
    unread: true,
    filedOn: ["job-1042", "person-amira", "company-brightwater"],
    newest: {
      body: "Warm white please. Can the timer go off at midnight?\n\nOn Monday Tom Whitfield wrote:\n> Warm or cold white?",
      cc: ["sione@example.com"],
    },
  },
  {
    id: "thread-permit",
    with: "amira",
    subject: "Council permit",
    summary: "The permit for the ladder on the footpath is attached.",
    at: [-2, "16:40"],
    filedOn: ["job-1042"],
    newest: {
      ...WITH_FILES,
      body: "Here is the permit for the ladder on the footpath, with a few things for the file.",
    },
  },
  {
    id: "thread-summit",
    with: "priya",
    mailbox: "shared",
    subject: "Coastal Futures Summit: final sponsor list, running order, dock times and a change to the stage wall",
    summary: "Two sponsors have changed their logos. Priya needs new proofs today.",
    at: [0, "07:55"],
    state: "needs_triage",
    unread: true,
    urgency: 85,
    filedOn: ["job-1043", "person-priya", "company-fieldwork"],
    newest: {
      ...FILES_TO_COME,
      body: "Two sponsors have changed their logos, both are attached. Could we see new proofs today?\n\nThe running order and the dock times are in the second file.",
    },
  },
  {
    id: "thread-hoarding",
    with: "goran",
    subject: "Induction for Miller Street",
    said: ["Everybody who comes through the gate needs the induction. It takes ten minutes, on the phone."],
    at: [-1, "11:05"],
    state: "scheduled",
    filedOn: ["job-1045", "person-goran", "company-metrobuild"],
  },
  {
    id: "thread-wedding",
    with: "stranger",
    subject: "",
    summary: "Photos of a garden, no text.",
    at: [-3, "21:17"],
    state: "needs_triage",
    unread: true,
    filedOn: ["job-q342"],
    newest: { body: "", snippet: "" },
  },
  {
    id: "thread-awning",
    with: "marcus",
    subject: "Awning in Rowe Street",
    summary: "Marcus asks for an awning with the agency's name. It must be up before the auction.",
    at: [0, "07:10"],
    count: 3,
    state: "waiting_on_us",
    unread: true,
    urgent: true,
    filedOn: ["person-marcus", "company-oakandash"],
    newest: { body: "Can it be up before the auction? It's on the last Saturday of the month." },
  },
  {
    id: "thread-plaque",
    with: "frances",
    subject: "Words for the plaque",
    at: [-1, "10:20"],
    state: "waiting_on_us",
    filedOn: ["company-stbrendan"],
    newest: IN_HTML,
  },
  {
    id: "thread-everything",
    with: "ruth",
    mailbox: "shared",
    subject: "Wharf signs: everything",
    summary: "Two years of messages about the signs at the wharves.",
    at: [0, "06:30"],
    count: 200,
    state: "waiting_on_us",
    notSorted: 170,
    newest: { body: "Two of the tower numbers have come loose in the wind. When can new ones go up?" },
    filedOn: ["job-1056", "company-riverside"],
  },
  {
    id: "thread-later",
    with: "hannah",
    subject: "Banner for the field day",
    said: ["Could we have one more banner for the field day? The same as last time, with the new logo."],
    at: [-4, "15:00"],
    snoozedUntil: 6,
    filedOn: ["company-kirra"],
  },
  {
    id: "thr_frosting",
    with: "amira",
    subject: "Is the frosting ready?",
    said: ["I asked last week, too: is the frosting for the back windows ready?"],
    at: [-3, "08:39"],
    state: "waiting_on_us",
    filedOn: ["job-1042", "person-amira", "company-brightwater"],
  },
  {
    id: "thread-voicemail",
    with: "luna",
    mailbox: "shared",
    subject: "Voice message from Luna Dental",
    at: [-6, "15:20"],
    state: "waiting_on_us",
    filedOn: ["company-luna"],
  },
  { id: "thread-gone", with: "stranger", subject: "Cheap ink!!!", at: [-5, "03:12"], isDeleted: true },
  {
    id: "thread-news",
    with: "newsletter",
    subject: "Ten trends in vinyl",
    said: ["Matt is the new gloss. Read on for nine more."],
    at: [0, "05:00"],
    isBulk: true,
  },
  {
    id: "thread-news-team",
    with: "newsletter",
    mailbox: "shared",
    subject: "Trade fair: last tickets",
    said: ["Four halls of presses, films and lights. The last tickets go this week."],
    at: [-2, "05:00"],
    isBulk: true,
  },
];

/**
 * States in which a thread of more than one message counts as answered. The type ties them to the
 * known states, so a misspelt one doesn't compile. With another state, such as waiting_on_us,
 * isAnswered is false however many messages there are.
 */
const WE_WROTE_LAST: StoredThread["state"][] = ["waiting_on_them", "scheduled"];

/** E-mail conversations, with the jobs and contacts that they are filed on. */
export const sampleThreads = ({ at, past }: Business): StoredThread[] =>
  SAMPLES.map(({ id, with: writer, at: sent, said, count = said?.length ?? 1, newest, snoozedUntil, ...thread }) => {
    // These defaults apply to a key that is there but undefined as well as to a missing one. That
    // matters for entries of EVERYDAY without a state, which pass on state: undefined. A thread
    // that names no mailbox lands in the office's, and one that names no records is filed on
    // nothing.
    const { subject = "", mailbox = "office", state = "done", filedOn = [] } = thread;
    // Goes into the row and to talk alike, so that both work with the same subject, mailbox and
    // time. A sample without a subject has an empty one from here on, not undefined.
    const about = { subject, mailbox, lastMessageAt: past(...sent) };
    // count falls back to the number of texts, or to 1 where there are none. thread-office-1 has
    // three texts and waiting_on_them, which gives true. thread-hoarding is scheduled but has a
    // single text, so it gives false: one message alone doesn't count as answered.
    const isAnswered = count > 1 && WE_WROTE_LAST.includes(state);
    // The order of the keys counts. The spread of thread comes first because it may hold state or
    // another field as undefined, and the filled-in values have to replace that. snoozedUntil was
    // taken out of thread because a sample gives it as a day and the row needs an instant: 6
    // becomes 09:00 on day 6. A missing one, or 0, adds no key. A filedOn that a sample gives is
    // passed on without a copy, so a change of filing has to set a new array, as fileOnJob and
    // takeOffJob do.
    return {
      ...thread,
      ...about,
      _id: id,
      state,
      filedOn,
      ...(snoozedUntil && { snoozedUntil: at(snoozedUntil, "09:00") }),
      messages: talk({ ...about, id, with: writer, count, said, isAnswered, newest, asks: orderMail(id) }),
    };
  });
