import type { Business } from "../../engine/business";
import type { StoredThread } from "./rows";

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

/** E-mail conversations, with the jobs and contacts that they are filed on. */
export const sampleThreads = ({ at }: Business): StoredThread[] => [
  ...UNFILED.map(([subject, summary], place) => ({
    ...{ _id: `thread-cafe-${place + 1}`, subject, summary },
    ...{ lastMessageAt: at(-1 - place * 3, "12:25"), state: "done", filedOn: ["company-brightwater"] },
  })),
  ...SUMMIT.map((subject, place) => ({
    ...{ _id: `thread-summit-${place + 1}`, subject },
    ...{ lastMessageAt: at(-1 - place, "16:10"), state: "done", filedOn: ["job-1043", "company-fieldwork"] },
  })),
  {
    _id: "thread-colours",
    subject: "Re: Re: Fwd: colours for the lightbox",
    summary: "Amira would like the warm white, and asks whether the timer can go off at midnight.",
    lastMessageAt: at(0, "08:12"),
    state: "waiting_on_us",
    filedOn: ["job-1042", "person-amira", "company-brightwater"],
  },
  {
    _id: "thread-permit",
    subject: "Council permit",
    summary: "The permit for the ladder on the footpath is attached.",
    lastMessageAt: at(-2, "16:40"),
    state: "done",
    filedOn: ["job-1042"],
  },
  {
    _id: "thread-summit",
    subject: "Coastal Futures Summit: final sponsor list, running order, dock times and a change to the stage wall",
    summary: "Two sponsors have changed their logos. Priya needs new proofs today.",
    lastMessageAt: at(0, "07:55"),
    state: "needs_triage",
    filedOn: ["job-1043", "person-priya", "company-fieldwork"],
  },
  {
    _id: "thread-hoarding",
    subject: "Induction for Miller Street",
    lastMessageAt: at(-1, "11:05"),
    state: "scheduled",
    filedOn: ["job-1045", "person-goran", "company-metrobuild"],
  },
  {
    _id: "thread-wedding",
    subject: "",
    summary: "Photos of a garden, no text.",
    lastMessageAt: at(-3, "21:17"),
    state: "needs_triage",
    filedOn: ["job-q342"],
  },
];
