import type { IconName } from "@/platform/icon-name";
import type { FeedCard, FeedKind } from "@/records/feed-cards";
import { subjectWords } from "@/records/mail";

interface KindWords {
  key: FeedKind;
  /** Of its filter. */
  tab: string;
  /** At the top of its cards. */
  word: string;
  icon: IconName;
  color: string;
}

/** What waits on a manager, in the order of the filters. */
export const FEED_KINDS: readonly KindWords[] = [
  { key: "request", tab: "Requests", word: "New request", icon: "file-tray-full-outline", color: "#EA580C" },
  { key: "job", tab: "Jobs", word: "Job", icon: "folder-open-outline", color: "#7C3AED" },
  { key: "alert", tab: "Alerts", word: "Alert", icon: "notifications-outline", color: "#E11D48" },
  { key: "reply", tab: "Replies", word: "Waiting on your reply", icon: "mail-outline", color: "#0284C7" },
  { key: "approval", tab: "To approve", word: "Draft to check", icon: "paper-plane-outline", color: "#059669" },
];

/** Nothing for a kind that this app can't draw yet. */
export const feedKind = (kind: string): KindWords | undefined => FEED_KINDS.find(({ key }) => key === kind);

export const feedCardWords = (kind: string): string => feedKind(kind)?.word ?? "";

export function titleOf(card: FeedCard): string {
  switch (card.kind) {
    case "request":
      return card.request.title;
    case "job":
      return card.job.name;
    case "alert":
      return card.alert.title;
    case "reply":
      return subjectWords(card.reply.subject);
    case "approval":
      return card.approval.summary;
  }
}
