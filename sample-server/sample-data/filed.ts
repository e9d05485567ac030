import type { Business } from "../business";
import type { StoredFiledFile, StoredThread } from "../entities";

/** E-mail conversations, with the jobs and contacts that they are filed on. */
export const sampleThreads = ({ at }: Business): StoredThread[] => [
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

/** Files that were filed from a mailbox or a shared drive. */
export const sampleFiledFiles = ({ at }: Business): StoredFiledFile[] => [
  { _id: "file-permit", name: "Footpath permit.pdf", _creationTime: at(-2, "16:40"), filedOn: "job-1042" },
  {
    _id: "file-brand",
    name: "Brightwater brand guidelines version 7 FINAL final (use this one, not the one from March).pdf",
    _creationTime: at(-19, "10:02"),
    filedOn: "job-1042",
  },
  { _id: "file-sponsors", name: "Sponsors.xlsx", _creationTime: at(0, "07:55"), filedOn: "job-1043" },
];
