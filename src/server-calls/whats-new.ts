import type { WhatsNewList } from "@/records/whats-new";
import { answers, number, optional, query, text } from "./call";

/** What has changed in the app. */
export const whatsNewCalls = {
  "whatsNew:list": query(
    { showing: optional(text), area: optional(text), kind: optional(text), q: optional(text), weeks: optional(number) },
    answers<WhatsNewList>(),
  ),
};
