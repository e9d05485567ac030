import type { IncomingArtwork, LinkDownload, MatchResult, UseSummary } from "@/records/incoming-artwork";
import { answers, listOf, mutation, query, record, text } from "./call";

/** Customers' files that came in by e-mail and may be a line's artwork. */
export const artworkCalls = {
  "artwork:suggestions": query({ projectId: text }, answers<IncomingArtwork>()),
  /** Puts files on the lines that they look like, and opens zips. */
  "artwork:useSuggestions": mutation(
    { projectId: text, picks: listOf(record<{ key: string }>()) },
    answers<UseSummary>(),
  ),
  /** Puts every file on its line that clearly matches one, downloading links on the way. */
  "artwork:useMatching": mutation({ projectId: text }, answers<MatchResult>()),
  /** Brings what a link leads to into the job's files. */
  "artwork:downloadLink": mutation({ projectId: text, url: text }, answers<LinkDownload>()),
  /** Says that it is no artwork, so that it isn't offered any more. */
  "artwork:dismissSuggestion": mutation({ projectId: text, key: text }),
};
