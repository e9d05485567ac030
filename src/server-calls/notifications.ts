import type { NotificationFeed, NotificationKind, NotificationSettings } from "@/records/notifications";
import type { HourRange } from "@/records/time";
import { answers, flag, listOf, mutation, nullable, number, optional, query, record, text } from "./call";

/** What a user was told, and what they want to hear. */
export const notificationsCalls = {
  "notifications:feed": query(
    { limit: number, unreadOnly: optional(flag), types: optional(listOf(text)) },
    answers<NotificationFeed>(),
  ),
  /** Marks these as read, or all of them. */
  "notifications:markFeed": mutation({ ids: optional(listOf(text)) }),
  "notifications:mine": query({}, answers<NotificationSettings | null>()),
  "notifications:rules": query({}, answers<{ kinds: NotificationKind[] }>()),
  /** Brings what changes alone. */
  "notifications:saveMine": mutation({
    level: optional(text),
    quiet: optional(nullable(record<HourRange>())),
    email: optional(text),
    emailUrgent: optional(flag),
    emailsOff: optional(flag),
    emailsStopped: optional(text),
    briefing: optional(flag),
    newsOff: optional(flag),
    news: optional(record<{ gets: boolean; stopped?: string }>()),
    muted: optional(listOf(text)),
  }),
};
