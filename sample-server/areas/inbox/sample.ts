import type { MailMessage } from "../../../src/records/mail";
import type { ClockTime } from "../../../src/records/time";
import type { Business } from "../../engine/business";
import { orderMail } from "../job-candidates/orders";
import { FILES_TO_COME, IN_HTML, WITH_FILES } from "./odd-mail";
import type { StoredThread } from "./rows";
import { talk, type WRITERS } from "./small-talk";

type Writer = keyof typeof WRITERS;

interface SampleThread extends Partial<Omit<StoredThread, "_id" | "messages" | "lastMessageAt">> {
  id: string;
  with: Writer;
  at: [day: number, time: ClockTime];
  /** How many messages it has. */
  count?: number;
  newest?: Partial<MailMessage>;
}

/** Conversations with the cafe that nobody has filed on a job, the newest first. */
const UNFILED: [subject: string, summary?: string][] = [
  ["Job 1042: who has the keys?", "The new shopfront goes up while Amira is away. Jack opens up."],
  ["Invoice for the summer menu", "Accounts ask for a copy."],
  ["Re: shopfront", "Could the old sign be kept for the staff room?"],
  ["Loyalty cards", "Do you print these, too?"],
  ["Opening hours over the long weekend"],
  ["Fwd: parking in Marrickville Road", "The council has answered about the loading zone and the footpath."],
  ["Thank you!", "Everybody loves the windows."],
  ["Newsletter", "Spring blend is here."],
  ["", "A photo of the street, taken from across the road, with the new shopfront drawn on it by hand."],
];

/** What an event for eight hundred people does to an inbox. */
const SUMMIT = [
  "Wi-Fi names on the wayfinding",
  "Hall B: one door fewer",
  "Speaker portraits, part 2",
  "Speaker portraits, part 1",
  "Who pays for the forklift?",
  "Dock pass",
  "Carpet colour",
  "Re: Quote 0322",
  "Sponsor levels",
  "Floor plan, third version",
];

/** What else lies about in a mailbox: who wrote, about what, and how many messages there are. */
const EVERYDAY: Record<string, [by: Writer, subject: string, count: number, state?: StoredThread["state"]][]> = {
  office: [
    ["marcus", "For lease boards: Rowe Street", 3, "waiting_on_them"],
    ["acrylics", "Your order has left the warehouse", 1],
    ["hannah", "Solar van wraps, round two", 12, "scheduled"],
    ["oliver", "Ballroom directory", 2, "waiting_on_us"],
    ["ruth", "Playground rules in five languages", 40, "waiting_on_them"],
    ["chloe", "Statement for the quarter", 1],
    ["beatrix", "Flags for the nippers", 6, "waiting_on_us"],
    ["stranger", "price for a small sign??", 1, "needs_triage"],
  ],
  owner: [
    ["marcus", "Rent review", 4, "waiting_on_us"],
    ["acrylics", "New terms from July", 2, "needs_triage"],
    ["oliver", "Lunch on Thursday?", 5],
    ["hannah", "A reference for your new installer", 2, "waiting_on_them"],
    ["ruth", "Panel of preferred suppliers", 9, "scheduled"],
    ["stranger", "Application: sign writer", 1, "needs_triage"],
    ["chloe", "Retention money", 3],
  ],
  shared: [
    ["stranger", "Quote for a food truck", 1, "needs_triage"],
    ["marcus", "Sold stickers", 2],
    ["goran", "Hoarding: gate moved by two metres", 7, "waiting_on_us"],
    ["frances", "Honour board, names to add", 3, "waiting_on_them"],
    ["beatrix", "Tower number", 1],
    ["ruth", "Bins", 2],
    ["oliver", "Menus for the terrace", 4, "waiting_on_us"],
  ],
  installer: [
    ["goran", "Gate code for Saturday", 2, "waiting_on_us"],
    ["acrylics", "Your fixings are ready to pick up", 1, "needs_triage"],
    ["marcus", "Thanks for coming so early", 1],
  ],
};

const SAMPLES: SampleThread[] = [
  ...UNFILED.map(
    ([subject, summary], index): SampleThread => ({
      id: `thread-cafe-${index + 1}`,
      with: "amira",
      subject,
      summary,
      at: [-1 - index * 3, "12:25"],
      filedOn: ["company-brightwater"],
    }),
  ),
  ...SUMMIT.map(
    (subject, index): SampleThread => ({
      id: `thread-summit-${index + 1}`,
      with: "priya",
      subject,
      mailbox: "shared",
      at: [-1 - index, "16:10"],
      filedOn: ["job-1043", "company-fieldwork"],
    }),
  ),
  ...Object.entries(EVERYDAY).flatMap(([mailbox, threads]) =>
    threads.map(
      ([by, subject, count, state], index): SampleThread => ({
        id: `thread-${mailbox}-${index + 1}`,
        with: by,
        subject,
        mailbox,
        count,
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
    newest: WITH_FILES,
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
    newest: FILES_TO_COME,
  },
  {
    id: "thread-hoarding",
    with: "goran",
    subject: "Induction for Miller Street",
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
    filedOn: ["job-1056", "company-riverside"],
  },
  {
    id: "thread-later",
    with: "hannah",
    subject: "Banner for the field day",
    at: [-4, "15:00"],
    snoozedUntil: 6,
    filedOn: ["company-kirra"],
  },
  { id: "thr_frosting", with: "amira", subject: "Is the frosting ready?", at: [-3, "08:39"] },
  { id: "thread-gone", with: "stranger", subject: "Cheap ink!!!", at: [-5, "03:12"], isDeleted: true },
  { id: "thread-news", with: "newsletter", subject: "Ten trends in vinyl", at: [0, "05:00"], isBulk: true },
  {
    id: "thread-news-team",
    with: "newsletter",
    mailbox: "shared",
    subject: "Trade fair: last tickets",
    at: [-2, "05:00"],
    isBulk: true,
  },
];

const WE_WROTE_LAST: StoredThread["state"][] = ["waiting_on_them", "scheduled"];

/** E-mail conversations, with the jobs and contacts that they are filed on. */
export const sampleThreads = ({ at, past }: Business): StoredThread[] =>
  SAMPLES.map(({ id, with: writer, at: sent, count = 1, newest, snoozedUntil, ...thread }) => {
    const { subject = "", mailbox = "office", state = "done", filedOn = [] } = thread;
    const about = { subject, mailbox, lastMessageAt: past(...sent) };
    const isAnswered = count > 1 && WE_WROTE_LAST.includes(state);
    return {
      ...thread,
      ...about,
      _id: id,
      state,
      filedOn,
      ...(snoozedUntil && { snoozedUntil: at(snoozedUntil, "09:00") }),
      messages: talk({ ...about, id, with: writer, count, isAnswered, newest: newest ?? orderMail(id) }),
    };
  });
