import type { Notification, NotificationFeed } from "@/records/notifications";
import { sum } from "@/words/sum";

/** They count as urgent where the server doesn't say how urgent something is. */
const URGENT_KINDS = ["job.late", "job.install_not_ready"];

export const isUrgent = ({ urgency, kind = "" }: Notification): boolean =>
  urgency ? urgency === "urgent" : URGENT_KINDS.includes(kind);

export const unreadIn = (feed?: NotificationFeed | null): number =>
  sum(Object.values(feed?.unreadByType ?? {}).map((count) => count || 0));

/** What the analytics are told of one that is opened. */
export const openedReport = (notification: Notification) => {
  const { type, kind, jobId, read } = notification;
  return {
    surface: "phone",
    channel: "app",
    type,
    kind: kind ?? (type === "mention" ? "chat.mention" : "chat.message"),
    urgent: isUrgent(notification),
    job_id: jobId,
    was_unread: !read,
  };
};
