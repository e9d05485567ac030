/*
 * Draws the section of a job's quotes from a read that the caller owns, with one row per quote.
 * Without quotes it either draws nothing or, when the read failed and left no data, offers a row
 * that reads again on a tap.
 */
import type { useRpc } from "@/app-frame/reading/use-rpc";
import type { QuotesForJob } from "@/records/quotes";
import { useFailure } from "@/screen-kit/loaded";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { named } from "../papers/paper-rows";
import { QuoteRow } from "./quote-row";

interface JobQuotesProps {
  read: Pick<ReturnType<typeof useRpc<"quotes:forProject">>, "data" | "error" | "errorUpdateCount" | "refetch">;
  jobId: string;
  jobName?: string;
  customer?: string;
}

/** A job's quotes and what became of them, the newest first. */
export function JobQuotes({ read, jobId, jobName, customer }: JobQuotesProps) {
  const quotes: QuotesForJob["quotes"] = read.data?.quotes ?? [];
  const failure = useFailure(read);
  // Loading and a job without quotes both draw nothing. A failed refetch over an empty list stays
  // silent too, since `read.data` is set then.
  if (!quotes.length && (!failure || read.data)) return null;
  // The title goes by the first quote alone, so a draft further down doesn't change it. Above the
  // error row there is no first quote, which gives "Quotes sent".
  return (
    <Section title={quotes[0]?.status === "draft" ? "Quotes" : "Quotes sent"}>
      {quotes.length ? (
        <Rows>
          {quotes.map((quote) => (
            <QuoteRow
              key={quote._id}
              quote={quote}
              jobId={jobId}
              jobName={jobName || "the job"}
              fileName={named(customer, jobName, quote.reference, "Quote")}
            />
          ))}
        </Rows>
      ) : (
        <Row
          title="Couldn't load the quotes sent"
          subtitle={`${failure?.message} Tap to try again.`}
          whole
          chevron={false}
          onPress={() => void read.refetch()}
        />
      )}
    </Section>
  );
}
