import { ActivityIndicator } from "react-native";
import type { JobRecord } from "@/records/jobs";
import type { QuotesForJob } from "@/records/quotes";
import { Row, RowIcon } from "@/screen-kit/row";
import { quoteStanding } from "../papers/quote-standing";
import { aboutSending } from "./send-words";
import { type PreparedMail, useSendQuote } from "./use-send-quote";

const TITLES = { drafting: "Putting it in Outlook…", composing: "Getting the email ready…", marking: "Send quote" };

interface SendQuoteProps {
  job: JobRecord;
  forJob: QuotesForJob;
  onMail: (mail: PreparedMail) => void;
}

/** The row that sends a job's quote to the customer. */
export function SendQuote({ job, forJob, onMail }: SendQuoteProps) {
  const { askToSend, step } = useSendQuote(job, forJob, onMail);
  return (
    <Row
      title={TITLES[step ?? "marking"]}
      subtitle={aboutSending(quoteStanding(forJob))}
      whole
      left={<RowIcon icon="paper-plane-outline" />}
      right={step && <ActivityIndicator />}
      chevron={!step}
      onPress={askToSend}
    />
  );
}
