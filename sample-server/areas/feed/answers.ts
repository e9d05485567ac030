/*
 * Answers the Feed's calls with what other areas work out: the counts are merged from seven of
 * them, and the cards come from newsFor. In the merge, a later area's count would replace an
 * earlier one of the same name, so the names have to differ.
 */
import type { feedCalls } from "../../../src/server-calls/feed";
import type { Answers } from "../../engine/answers";
import { agentCounts } from "../agent/answers";
import { chatsCounts } from "../chats/answers";
import { commentsCounts } from "../comments/answers";
import { inboxCounts, needsReply } from "../inbox/mailboxes";
import { jobCandidatesCounts } from "../job-candidates/answers";
import { notificationsCounts } from "../notifications/answers";
import { todosCounts } from "../todos/answers";
import { newsFor } from "./news";

export const feedAnswers: Answers<typeof feedCalls> = {
  "feed:counts": (_args, visit) => ({
    ...agentCounts(visit),
    ...chatsCounts(visit),
    ...commentsCounts(visit),
    ...inboxCounts(visit),
    ...jobCandidatesCounts(visit),
    ...notificationsCounts(visit),
    ...todosCounts(visit),
  }),

  "feed:news": (_args, visit) => newsFor(visit),

  "feed:needsReply": ({ limit }, visit) => needsReply(visit).slice(0, limit),
};
