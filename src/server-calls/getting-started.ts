import type { GettingStartedList } from "@/records/getting-started";
import { answers, flag, mutation, optional, query, text } from "./call";

/** What a new user is asked to try. */
export const gettingStartedCalls = {
  "gettingStarted:mine": query({ ifShown: optional(flag) }, answers<GettingStartedList | null>()),
  /** One at a time: a task whose place was seen, or what becomes of the list. */
  "gettingStarted:mark": mutation({
    seen: optional(text),
    open: optional(flag),
    hide: optional(flag),
    finished: optional(flag),
  }),
};
