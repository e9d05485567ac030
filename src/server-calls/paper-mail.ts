import { listOf, optional, text } from "./call";

/** What goes along with a paper that is sent to a customer by e-mail. */
export const paperMail = {
  to: listOf(text),
  cc: listOf(text),
  subject: text,
  body: text,
  replyToMessageId: optional(text),
  via: optional(text),
};
