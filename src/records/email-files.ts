import type { ShareService } from "./incoming-artwork";

/** A file or link that an e-mail brings along for the job that is made of it. */
export interface EmailJobFile {
  key: string;
  name: string;
  url?: string;
  kind: "file" | "link";
  /** Who shares the link. */
  service?: ShareService;
  /** Whose link a file was downloaded from. */
  fromLink?: ShareService;
  /** "ask" is downloaded only when the user says so, "auto" by itself. */
  download?: string;
  /** "production" is kept with what the job is made from, "email" stays in the e-mail; all else goes to its files. */
  goes?: string;
  /** What it is, in words. */
  what?: string;
  /** The server couldn't fetch it. */
  couldNot?: boolean;
  /** The line that it seems to belong to. */
  line?: { label: string };
  from?: string;
  /** A warning. */
  why?: string;
  thumbnailUrl?: string;
}

/** Who an e-mail is from: the customer, the contact there, or a sender whom nobody has saved yet. */
export interface EmailSender {
  customer?: string;
  contact?: string;
  sender?: string;
}

export interface EmailForNewJob {
  files?: EmailJobFile[];
  from?: EmailSender;
  /** Before files are downloaded from a service that tells the sender. */
  warnWeTransfer?: boolean;
}
