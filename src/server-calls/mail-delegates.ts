import type { MailDelegate } from "@/records/mail";
import { answers, query } from "./call";

/** Whose mail a user may read beside their own. */
export const mailDelegatesCalls = {
  "mailDelegates:list": query({}, answers<{ readable?: MailDelegate[] }>()),
};
