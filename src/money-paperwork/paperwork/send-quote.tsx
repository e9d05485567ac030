import { ActivityIndicator } from "react-native";
import type { JobRecord } from "@/records/jobs";
import type { QuotesForJob } from "@/records/quotes";
import { Row, RowIcon } from "@/screen-kit/row";
import { QuoteMailSheet } from "./quote-mail-sheet";
import { quoteStanding } from "./quote-standing";
import { aboutSending } from "./send-words";
import { useSendQuote } from "./use-send-quote";

const TITLES = { drafting: "Putting it in Outlook…", composing: "Getting the email ready…", marking: "Send quote" };

interface SendQuoteProps {
  job: JobRecord;
  forJob: QuotesForJob;
}

/** The row that sends a job's quote to the customer. */
export function SendQuote({ job, forJob }: SendQuoteProps) {
  const { askToSend, step, mail, closeMail } = useSendQuote(job, forJob);
  return (
    <>
      <Row
        title={TITLES[step ?? "marking"]}
        subtitle={aboutSending(quoteStanding(forJob))}
        whole
        left={<RowIcon icon="paper-plane-outline" />}
        right={step && <ActivityIndicator />}
        chevron={!step}
        onPress={askToSend}
      />
      {mail && <QuoteMailSheet job={job} forJob={forJob} mail={mail} onClose={closeMail} />}
    </>
  );
}
