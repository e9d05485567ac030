import type { InboxView } from "@/records/mail";
import { answers, query } from "./call";

/** The inbox's own ways of sorting mail. */
export const inboxViewsCalls = {
  "inboxViews:list": query({}, answers<InboxView[]>()),
};
