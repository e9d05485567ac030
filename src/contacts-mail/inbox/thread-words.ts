import { isUrgent, subjectWords, type ThreadRow } from "@/records/mail";
import { plainName } from "@/records/mail-text";
import { threadState } from "@/records/status-words";
import { joined } from "@/words/joined";

/** The state as a pill; what is new is marked by its dot. */
export const statePill = ({ state }: ThreadRow) => (state === "needs_triage" ? undefined : threadState(state));

export const isUnread = ({ unread, isBulk, state, awaitingOurReply }: ThreadRow): boolean =>
  unread ?? (!isBulk && (state === "needs_triage" || awaitingOurReply === true));

/** Who is on the other side. */
export const otherSide = ({ company, fromEmails, participantEmails }: ThreadRow): string =>
  plainName(company) || fromEmails[0] || participantEmails[0] || "Unknown";

/** A row of the inbox for those who can't see it. */
export const threadSaid = (thread: ThreadRow, time: string): string =>
  joined(
    [
      isUnread(thread) && (thread.state === "needs_triage" ? "New" : "Unread"),
      isUrgent(thread) && "Urgent",
      `From ${otherSide(thread)}`,
      subjectWords(thread.subject),
      thread.summary,
      thread.entity && `On ${thread.entity.name}`,
      statePill(thread)?.label,
      time,
    ],
    ", ",
  );
