import { useRef } from "react";
import { refreshPath } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { showAlert } from "@/platform/alert";
import type { Quote, QuoteEmailed } from "@/records/quotes";
import { useAction } from "@/screen-kit/use-action";
import { sharePdf } from "../papers/share-pdf";
import { emailPart } from "../recipients/email-part";
import type { SendRequest } from "../recipients/recipient-entries";
import { RecipientsSheet } from "../recipients/recipients-sheet";
import { mailOf, sendOnce } from "../recipients/send-once";
import { changedQuote, sentSince } from "./mark-sent";
import { quoteStanding } from "./quote-standing";
import { emailedWords, sheetTitle } from "./send-words";
import type { PreparedMail } from "./use-send-quote";
import { sendUnlessUnpriced } from "./without-price";

interface QuoteMailSheetProps {
  jobId: string;
  mail: PreparedMail;
  onClose: () => void;
}

/** Checks a quote's e-mail with the user, and sends it. */
export function QuoteMailSheet({ jobId, mail: { preview, forJob, total }, onClose }: QuoteMailSheetProps) {
  const standing = quoteStanding(forJob);
  const { attachment } = preview;
  /** The latest quote from before the e-mail that is looked for. */
  const before = useRef(forJob.quotes[0]);

  const { run: emailIt, busy: sending } = useAction(async (request: SendRequest) => {
    const { replyToMessageId } = request;
    const words = { ...mailOf(request, preview), ...(replyToMessageId && { replyToMessageId }) };
    /** It has gone when the latest quote was sent since, and to them. */
    const findSent = async (gone: SendRequest): Promise<QuoteEmailed | undefined> => {
      const quote = await sentSince(jobId, before.current);
      const isTheirs = gone.to.some(({ email, name }) =>
        [email, name].some((who) => who && quote?.sentTo?.toLowerCase().includes(who.toLowerCase())),
      );
      if (!quote || !isTheirs) return undefined;
      before.current = quote;
      const { to, cc, via } = mailOf(gone, preview);
      const from = preview.senders?.find(({ key }) => key === via)?.address ?? preview.from ?? "your business";
      return { reference: quote.reference, to, cc, from };
    };
    let others: Quote | undefined;
    const send = (unpriced: { unpricedOk?: true }) => {
      before.current = others ?? before.current;
      return rpc("mutation", "quotes:sendEmail", { jobId, ...words, ...unpriced });
    };
    const sent = await sendOnce(jobId, {
      reference: standing.latest?.reference ?? "the quote",
      request,
      send: () => sendUnlessUnpriced(send, { jobId, unpriced: forJob.unpricedLines, onFillIn: onClose }),
      findSent,
      sentMeanwhile: async () => {
        others = await sentSince(jobId, before.current);
        return others && `${others.reference} has been sent meanwhile.`;
      },
      changedMeanwhile: () => changedQuote(jobId, total),
    });
    if (!sent) return;
    onClose();
    void refreshPath("quotes:forProject");
    void refreshPath("entities:getDetail");
    showAlert(`${sent.reference} sent`, emailedWords(sent));
  });

  const look = useAction(() =>
    sharePdf(`/api/jobs/${encodeURIComponent(jobId)}/pdf/quote`, attachment?.replace(/\.pdf$/i, "") ?? "", true),
  );

  return (
    <RecipientsSheet
      title={sheetTitle(standing)}
      preview={preview}
      answer={{ jobId, kind: "quote" }}
      email={emailPart(preview, look.run)}
      sending={sending}
      onClose={() => !sending && onClose()}
      onSend={emailIt}
    />
  );
}
