import { readNow } from "@/app-frame/reading/use-rpc";
import { whichLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Quote, QuoteSent } from "@/records/quotes";
import { changedTotal } from "../recipients/changed-total";

/** The latest quote, when it was sent after what the user has seen. */
export async function sentSince(projectId: string, before: Quote | undefined): Promise<Quote | undefined> {
  const [latest] = (await readNow("quotes:forProject", { projectId })).quotes;
  const isNew = latest && (latest._id !== before?._id || latest.sentAt > before.sentAt);
  return isNew && latest.status !== "draft" ? latest : undefined;
}

/** A quote goes out with the job's figures of that moment. Tells when they aren't those that the user has `seen`. */
export const changedQuote = async (jobId: string, seen?: number): Promise<string | undefined> =>
  changedTotal("The quote", seen, (await readNow("lines:totals", { jobId })).total);

/** Marks a job's quote as sent, once: after no answer the quotes tell whether it is. */
export const markSent = (
  projectId: string,
  before: Quote | undefined,
  unpriced: { unpricedOk?: true },
): Promise<QuoteSent> =>
  save("quotes:send", { projectId, ...unpriced }).catch(
    whichLanded(async () => {
      const sent = await sentSince(projectId, before);
      const again = sent?._id === before?._id && before?.status !== "draft";
      return sent && { ...sent, quoteId: sent._id, again };
    }),
  );
