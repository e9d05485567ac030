/*
 * Builds the requests that the `requests` table starts with from two hand-written lists, the open
 * ones and the decided ones. Each entry gives only what is particular to it; `sampleRequests`
 * joins it by thread id to the inbox's sample conversation and to `ORDERS`, and turns its short
 * keys and day counts into full ids and dates. Message count, mailbox and latest time come from
 * that conversation, so a request agrees with the mail it was found in. The mailbox taken there
 * also decides who may see a private request in `tables.ts`.
 */
import type { Business } from "../../engine/business";
import { sampleThreads } from "../inbox/sample";
import { ORDERS } from "./orders";
import type { StoredRequest } from "./rows";

/**
 * Fields of a stored request can be given here as they are, and then win over what is derived. The
 * three left out are worked out instead: `_id` from `id`, `neededBy` from `needed`, and
 * `updatedAt` from the conversation or `quietFor`.
 */
interface SampleRequest extends Partial<Omit<StoredRequest, "_id" | "neededBy" | "updatedAt">> {
  id: string;
  title: string;
  /**
   * The id serves twice: for the conversation and for the order in `ORDERS`. A private request
   * needs it, or a `mailbox` of its own, because without a mailbox it matches no user.
   */
  thread?: string;
  /** The contacts by their keys: "ellery" is `company-ellery`. */
  company?: string;
  /**
   * Becomes `person-oliver` for "oliver". Somebody without a contact record is given by
   * `contactName` instead.
   */
  person?: string;
  /** In days from today. */
  needed?: number;
  /** How many days ago its latest e-mail came, where it has no conversation. */
  quietFor?: number;
}

const EXISTING = "Existing customer";

/**
 * None of these sets a status, so they take the default "open". `neededAsap` goes without
 * `needed`, as for the awning, and then `neededBy` stays undefined.
 */
const OPEN: SampleRequest[] = [
  {
    id: "request-terrace",
    title: "Menus for the terrace",
    thread: "thread-shared-7",
    company: "ellery",
    person: "oliver",
    summary: "Oliver opens the terrace at the end of the week and wants its menus to match those on the rooftop.",
    reference: "EH-2207",
    needed: 2,
    neededWhy: "Install date",
    priorityReasons: [EXISTING, "Following up"],
    proposedStage: "quoting",
  },
  {
    id: "request-awning",
    title: "Awning with the agency's name for the shop in Rowe Street, before the auction",
    thread: "thread-awning",
    company: "oakandash",
    person: "marcus",
    summary: "Marcus asks for an awning with the agency's name. It must be up before the auction.",
    neededAsap: true,
    neededWhy: "Auction",
    priorityReasons: [EXISTING, "Asked a question"],
    evidence: { quoted_value: 3200 },
  },
  {
    id: "request-truck",
    title: "Food truck wrap and price lists",
    thread: "thread-shared-1",
    companyName: "Crêpes Moreau",
    contactName: "Jeanne Moreau",
    summary: "Somebody new asks what a wrap for a food truck costs.",
    evidence: { quoted_value: 2800 },
    facts: [
      { key: "photos", label: "Photos of the truck", type: "url", value: "https://photos.example/share/food-truck" },
      { key: "budget", label: "Budget", type: "money", value: "2800" },
    ],
  },
  {
    id: "request-flags",
    title: "Flags for the nippers",
    thread: "thread-office-7",
    company: "northbeach",
    person: "beatrix",
    summary: "The club wants flags for the nippers, with bases that hold in sand.",
    needed: 12,
    priorityReasons: [EXISTING],
  },
  {
    id: "request-bins",
    title: "Bins",
    thread: "thread-shared-6",
    company: "riverside",
    person: "ruth",
    summary: "Ruth wants to talk about the bins in the park. She doesn't say yet what she needs.",
    priorityReasons: [EXISTING],
  },
  {
    id: "request-ballroom",
    title: "Ballroom directory and door numbers",
    thread: "thread-office-4",
    company: "ellery",
    person: "oliver",
    needed: 20,
    neededWhy: "Event date",
    priorityReasons: [EXISTING],
  },
  {
    id: "request-playground",
    title: "Playground rules in five languages",
    thread: "thread-office-5",
    company: "riverside",
    person: "ruth",
    summary: "Forty emails about the wording. The signs go up once the councillors agree.",
    needed: 26,
    priorityReasons: [EXISTING],
  },
  {
    id: "request-gate",
    title: "Hoarding: gate moved by two metres",
    thread: "thread-shared-3",
    company: "metrobuild",
    person: "goran",
    sameJob: {
      job: "JP1045 Hoarding, Miller Street",
      entityId: "job-1045",
      why: "it is about the same hoarding, and Goran is on that job",
    },
    priorityReasons: [EXISTING, "Asked a question"],
  },
  {
    id: "request-loyalty",
    title: "Loyalty cards",
    thread: "thread-cafe-4",
    company: "brightwater",
    person: "amira",
    priorityReasons: [EXISTING],
  },
  {
    id: "request-call",
    title: "Opening hours on the surgery's door",
    thread: "thread-voicemail",
    company: "luna",
    summary: "They rang, and their voice message came by email: the hours change next month.",
  },
  {
    id: "request-small",
    title: "Price for a small sign",
    thread: "thread-office-8",
    contactName: "J. Moreau",
    visibility: "private",
  },
];

/**
 * Each of these has to name its status, or it would come out as open. Those without a thread carry
 * `quietFor`, since nothing else would give them an `updatedAt`.
 */
const DECIDED: SampleRequest[] = [
  {
    id: "request-merged",
    title: "Terrace menus, again",
    company: "ellery",
    person: "oliver",
    status: "dismissed",
    dismissedReason: "Merged into “Menus for the terrace”",
    quietFor: 3,
  },
  {
    id: "request-terms",
    title: "New terms from next month",
    thread: "thread-owner-2",
    company: "acrylics",
    status: "dismissed",
    dismissedReason: "Supplier selling to us",
  },
  {
    id: "request-stickers",
    title: "Sold stickers",
    thread: "thread-shared-2",
    company: "oakandash",
    status: "dismissed",
  },
  {
    id: "request-application",
    title: "Application: sign writer",
    thread: "thread-owner-6",
    visibility: "private",
    status: "dismissed",
    dismissedReason: "Personal",
  },
  {
    id: "request-sponsors",
    title: "Nippers sponsor boards",
    company: "northbeach",
    person: "beatrix",
    status: "converted",
    entityId: "job-1080",
    quietFor: 9,
  },
  {
    id: "request-safety",
    title: "Safety signs for four sites",
    company: "metrobuild",
    person: "goran",
    status: "converted",
    entityId: "job-1081",
    quietFor: 11,
  },
  {
    id: "request-wedding",
    title: "Signs for a wedding?",
    thread: "thread-wedding",
    contactName: "J. Moreau",
    status: "converted",
    settled: {
      job: "Q0342 Signs for a wedding?",
      entityId: "job-q342",
      why: "The job was made on the day after the email came.",
    },
  },
  {
    id: "request-cinema",
    title: "Film posters",
    companyName: "The Old Regal Cinema",
    status: "converted",
    quietFor: 40,
  },
];

/** New work that was found in the mail, in every state. */
export function sampleRequests(business: Business): StoredRequest[] {
  const threads = new Map(sampleThreads(business).map((thread) => [thread._id, thread]));
  // The names taken out here are the shorthand ones. What remains in `request` are fields of the
  // stored row, so it can be spread below without leaving keys such as `needed` on it.
  return [...OPEN, ...DECIDED].map(({ id, thread: threadId = "", company, person, needed, quietFor, ...request }) => {
    const thread = threads.get(threadId);
    // The order matters: defaults come first, the entry's own fields replace them, and `_id`
    // closes. For "request-sponsors" the status "open" gives way to "converted", `companyId`
    // becomes `company-northbeach`, and `updatedAt` is 15:20 nine days ago, as it has no
    // conversation. `needed` is compared with undefined, so that 0 would mean today.
    return {
      status: "open",
      companyId: company && `company-${company}`,
      contactId: person && `person-${person}`,
      threadIds: thread ? [thread._id] : [],
      messageCount: thread?.messages.length ?? 0,
      mailbox: thread?.mailbox,
      updatedAt: thread?.lastMessageAt ?? (quietFor && business.at(-quietFor, "15:20")),
      neededBy: needed === undefined ? undefined : business.day(needed),
      order: ORDERS[threadId] ?? { lines: [] },
      ...request,
      _id: id,
    };
  });
}
