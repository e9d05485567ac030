import type { MailSender } from "@/records/paper-mail";
import { answers, query } from "./call";

export const quotesCalls = {
  /** What this person can send papers from. */
  "quotes:sendFrom": query({}, answers<{ senders: MailSender[] }>()),
};
