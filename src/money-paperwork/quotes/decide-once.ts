import { unlessFound, unlessSaved } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import type { Quote, QuoteAccepted } from "@/records/quotes";

const asItIsNow = async ({ _id }: Quote, projectId: string): Promise<Quote | undefined> =>
  (await readNow("quotes:forProject", { projectId })).quotes.find((one) => one._id === _id);

/** The deposit that accepting a quote has drafted. */
async function draftedDeposit(projectId: string): Promise<QuoteAccepted["deposit"]> {
  const invoices = await readNow("invoices:forProject", { projectId });
  return invoices.find(({ kind, status }) => kind === "deposit" && status === "draft");
}

/** Accepting a quote starts work and drafts an invoice, so after no answer the quote tells whether it is done. */
export const acceptQuote = (
  quote: Quote,
  jobId: string,
  { name, po }: { name: string; po: string },
): Promise<QuoteAccepted> =>
  save("quotes:accept", { quoteId: quote._id, ...(name && { name }), ...(po && { po }) }).catch(
    unlessFound(async () => {
      if ((await asItIsNow(quote, jobId))?.status !== "accepted") return undefined;
      return { reference: quote.reference, deposit: await draftedDeposit(jobId).catch(() => undefined) };
    }),
  );

export const declineQuote = (quote: Quote, jobId: string, reason: string): Promise<void> =>
  save("quotes:decline", { quoteId: quote._id, ...(reason && { reason }) }).catch(
    unlessSaved(async () => (await asItIsNow(quote, jobId))?.status === "declined"),
  );
