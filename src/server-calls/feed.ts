import type { FeedCounts } from "@/records/access";
import type { FeedNews } from "@/records/feed-cards";
import type { NeedsReplyEntry } from "@/records/home-reports";
import { answers, number, query } from "./call";

export const feedCalls = {
  "feed:counts": query({}, answers<FeedCounts>()),
  /** What waits on an owner or admin. */
  "feed:news": query({}, answers<FeedNews>()),
  /** The user's e-mail conversations whose last word isn't theirs, the latest first. */
  "feed:needsReply": query({ limit: number }, answers<NeedsReplyEntry[]>()),
};
