import { useState } from "react";
import { ActivityIndicator } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useJobCode } from "@/app-frame/roles";
import { isOnHold, type JobRecord } from "@/records/jobs";
import { sayErrorAs } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { useGst } from "../gst/use-gst";
import { aboutPaper, named, type PaperRow, paperRows } from "../papers/paper-rows";
import { quoteStanding, wholeQuotes } from "../papers/quote-standing";
import { sharePdf } from "../papers/share-pdf";
import { JobQuotes } from "../quotes/job-quotes";
import { changedWords, QuoteChanged } from "./quote-changed";
import { QuoteMailSheet } from "./quote-mail-sheet";
import { SendQuote } from "./send-quote";
import { maySendQuote } from "./send-words";
import type { PreparedMail } from "./use-send-quote";

interface JobPaperworkProps {
  jobId: string;
}

/** The job's papers as PDFs, sending its quote, and what became of the quotes. */
export function JobPaperwork({ jobId }: JobPaperworkProps) {
  const theme = useTheme();
  const now = useNow();
  const jobCode = useJobCode();
  const { adds: addsGst } = useGst();
  const prices = useRpc("pricing:mayISee").data === true;
  const detail = useRpc("entities:getDetail", { entityId: jobId }).data;
  const quotes = useRpc("quotes:forProject", prices ? { projectId: jobId } : null, { select: wholeQuotes });
  const own = useRpc("paper:own").data;
  usePushesOn(prices);
  const [fetching, setFetching] = useState<string>();
  // Whatever becomes of the quote meanwhile, an e-mail that is being written stays.
  const [mail, setMail] = useState<PreparedMail>();

  const job = detail?.entity as JobRecord | undefined;
  const customer = detail?.parent?.name;
  const standing = quoteStanding(quotes.data);
  const changed = changedWords(standing);

  const { run: get } = useAction(async ({ kind, label, priced }: PaperRow) => {
    setFetching(kind);
    const code = job && jobCode({ ...job, onHold: isOnHold(job) });
    const path = `/api/jobs/${encodeURIComponent(jobId)}/pdf/${encodeURIComponent(kind)}`;
    await sharePdf(path, named(customer, job?.name, code, label), priced)
      .catch((error) =>
        sayErrorAs(`Couldn't get the ${label.toLowerCase()}`, error, "Check your signal and try again."),
      )
      .finally(() => setFetching(undefined));
  });

  return (
    <>
      <Section title="Paperwork">
        <Rows>
          {paperRows(prices, own).map((paper) => (
            <Row
              key={paper.kind}
              title={paper.label}
              subtitle={
                fetching === paper.kind ? "Getting it ready…" : aboutPaper(paper, { job, standing, addsGst, now })
              }
              whole
              left={<RowIcon icon={paper.icon} />}
              right={
                fetching === paper.kind ? (
                  <ActivityIndicator />
                ) : (
                  <Icon name="share-outline" size={18} color={theme.muted} />
                )
              }
              chevron={false}
              onPress={() => get(paper)}
            />
          ))}
          {job && quotes.data && maySendQuote(job.stage, standing.latest) && (
            <SendQuote job={job} forJob={quotes.data} onMail={setMail} />
          )}
        </Rows>
      </Section>
      {changed && <QuoteChanged changes={quotes.data?.changes ?? []} {...changed} />}
      {mail && <QuoteMailSheet jobId={jobId} mail={mail} onClose={() => setMail(undefined)} />}
      {prices && <JobQuotes read={quotes} jobId={jobId} jobName={job?.name} customer={customer} />}
    </>
  );
}
