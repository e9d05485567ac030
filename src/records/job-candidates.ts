import type { Day, Instant } from "./time";

/** "open" waits for somebody to decide; "dismissed" was no job, or is part of another; "converted" became one. */
export type RequestStatus = "open" | "dismissed" | "converted";

/** Whether the staff see a request, or only the user whose mailbox it came into. */
export type RequestScope = "shared" | "private";

/** How many requests wait in each. */
export type CandidateCounts = Partial<Record<RequestScope, number>>;

/** A piece of work that somebody asks for. */
export interface CandidateItem {
  name: string;
  quantity?: number;
  detail?: string;
}

/** Something that an e-mail says. */
export interface CandidateFact {
  /** "install_date", "po_number". */
  key: string;
  label: string;
  /** "date", "datetime", "money" or anything else. */
  type: string;
  value: string;
}

/** A job that a request belongs to. */
export interface CandidateJobLink {
  /** Its code, then its name. */
  job: string;
  entityId: string;
  why?: string;
}

/** New work that the server has found in the mail: the users call it a request. */
export interface JobCandidate {
  _id: string;
  status: RequestStatus;
  visibility?: RequestScope;
  title: string;
  summary?: string;
  /** The sender's own number for it. */
  reference?: string;
  /** When its latest e-mail came. */
  updatedAt?: Instant;
  /** Without an id they aren't among the contacts yet. */
  companyId?: string;
  companyName?: string;
  contactId?: string;
  contactName?: string;
  threadIds?: string[];
  /** How many e-mails it holds. */
  messageCount?: number;
  /** False while the mail lies in somebody else's mailbox. */
  mailVisible?: boolean;
  mailboxOwner?: string;
  neededBy?: Day;
  neededAsap?: boolean;
  /** The fact that tells when it is needed. */
  neededWhy?: string;
  neededSoon?: boolean;
  priorityReasons?: string[];
  draft?: { items?: CandidateItem[]; facts?: CandidateFact[] };
  /** What the mail says that it would cost, in dollars. */
  evidence?: { quoted_value?: number };
  /** The server takes it for this job. */
  sameJob?: CandidateJobLink;
  /** The job that somebody made of it by hand. */
  settled?: CandidateJobLink;
  dismissedReason?: string;
  /** The job that was made of it. */
  entityId?: string;
  proposedStage?: string;
}

/** Why a request is no job, in the order offered. */
export const NOT_A_JOB = [
  { key: "supplier", label: "Supplier selling to us" },
  { key: "notice", label: "Notice / admin" },
  { key: "marketing", label: "Marketing / newsletter" },
  { key: "personal", label: "Personal" },
  { key: "already_job", label: "Already a job" },
  { key: "other", label: "Other" },
] as const;
export type NotAJobReason = (typeof NOT_A_JOB)[number]["key"];
