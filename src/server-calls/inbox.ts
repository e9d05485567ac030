import type { MailReading } from "@/records/mail";
import { answers, listOf, mutation, query, text } from "./call";

export const inboxCalls = {
  /** The conversations that may belong to a job, in the order to read them, and whether the mail reader works now. */
  "inbox:mailToReadForJob": query({ entityId: text }, answers<{ available: boolean; threadIds: string[] }>()),
  /** Reads at most 4 conversations. */
  "inbox:readMailForJob": query({ entityId: text, threadIds: listOf(text) }, answers<{ readings: MailReading[] }>()),
  "inbox:fileOnJob": mutation({ entityId: text, threadIds: listOf(text) }),
};
