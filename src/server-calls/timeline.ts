import type { TimelineEntry } from "@/records/activity";
import { answers, listOf, number, oneOf, optional, query, text } from "./call";

/** What the team has done. */
export const timelineCalls = {
  /**
   * Newest first: what the staff did, one of them, or everyone with the assistant and the server. `before` is when the
   * last entry of the page before was done.
   */
  "timeline:team": query(
    {
      userId: optional(text),
      scope: optional(oneOf("everyone")),
      kinds: optional(listOf(text)),
      before: optional(number),
    },
    answers<{ entries: TimelineEntry[]; more: boolean }>(),
  ),
};
