import type { FeedCounts } from "@/records/access";
import type { NeedsReplyEntry } from "@/records/home-reports";
import { answers, number, query } from "./call";

export const feedCalls = {
  "feed:counts": query({}, answers<FeedCounts>()),
  /** The user's e-mail conversations whose last word isn't theirs, the latest first. */
  "feed:needsReply": query({ limit: number }, answers<NeedsReplyEntry[]>()),
};
