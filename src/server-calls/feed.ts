import type { FeedCounts } from "@/records/access";
import { answers, query } from "./call";

export const feedCalls = {
  "feed:counts": query({}, answers<FeedCounts>()),
};
