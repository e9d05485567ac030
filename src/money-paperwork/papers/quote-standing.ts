import type { Quote, QuotesForJob } from "@/records/quotes";

/** How a job stands to its latest quote. */
export interface QuoteStanding {
  latest?: Quote;
  /** The latest, while it isn't sent. */
  draft?: Quote;
  /** The latest, when it was sent and says what the job says now. */
  asSent?: Quote;
  /** The job's figures differ from the latest quote's. */
  changed: boolean;
  /** Sending it now sends the latest quote once more. */
  isSameAgain: boolean;
}

/** Also where the server leaves something out. */
export const wholeQuotes = (forJob: QuotesForJob): QuotesForJob => ({
  ...forJob,
  quotes: (forJob.quotes ?? []).map((quote) => ({ ...quote, reference: quote.reference ?? "Quote" })),
});

export function quoteStanding({ quotes = [], changedSinceSent }: Partial<QuotesForJob> = {}): QuoteStanding {
  const [latest] = quotes;
  const changed = changedSinceSent === true;
  const isDraft = latest?.status === "draft";
  const asSent = isDraft || changed ? undefined : latest;
  return {
    latest,
    draft: isDraft ? latest : undefined,
    asSent,
    changed,
    isSameAgain: asSent !== undefined && asSent.status !== "declined",
  };
}
