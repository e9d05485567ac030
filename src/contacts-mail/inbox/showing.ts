import type { MailboxKey } from "@/records/mail";
import { THREAD_STATES } from "@/records/status-words";
import type { ArgsOf } from "@/server-calls/all-calls";

interface InboxFilter {
  key: string;
  label: string;
  color?: string;
}

/** Which conversations the inbox shows. */
export const INBOX_FILTERS: readonly InboxFilter[] = [
  { key: "any", label: "All emails" },
  ...THREAD_STATES,
  { key: "deleted", label: "Deleted" },
];

export interface Showing {
  /** The key of an `InboxView`. */
  view: string;
  /** The key of one of `INBOX_FILTERS`. */
  filter: string;
  /** As it stood when typing last paused. */
  search: string;
}

const AT_MOST = 100;

export const threadsAsked = (mailbox: MailboxKey, { view, filter, search }: Showing): ArgsOf<"inbox:listThreads"> => ({
  mailbox,
  ...(view !== "all" && { view }),
  ...(filter !== "any" && { state: filter }),
  ...(search.length > 1 && { q: search }),
  limit: AT_MOST,
});
