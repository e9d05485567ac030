/*
 * Reopens, deletes or cancels an invoice, each after the user has confirmed it. Saying no ends the
 * call with nothing saved. When a save fails, the invoice is read again to see whether the change
 * reached the server after all, and each action has its own sign of that: draft status, no invoice
 * found, or void status.
 */
import { didItEverLand, whichEverLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { Invoice } from "@/records/invoices";
import { confirm } from "@/screen-kit/dialogs";
import { joined } from "@/words/joined";
import { invoiceNow } from "../papers/invoice-now";

/**
 * Parts that are false are conditions that did not hold; they let a sentence be left out in place.
 */
const sentences = (...all: (string | false)[]) => joined(all, " ");

/** Opens an issued or cancelled invoice as a draft again. A job has one draft at a time. */
export async function changeIt(invoice: Invoice, jobId: string, draftOnJob?: string): Promise<void> {
  const { _id: invoiceId, reference, kind, status } = invoice;
  // Stops before asking anything, since the job's other draft has to go first. The value is that
  // draft's reference, as the alert shows it.
  if (draftOnJob) {
    showAlert(`${draftOnJob} is a draft`, `Issue it or delete it first, then change ${reference}.`);
    return;
  }
  const isVoid = status === "void";
  const isFinal = kind === "final";
  const isSure = await confirm(
    isVoid ? `Bring back ${reference} to change?` : `Change ${reference}?`,
    sentences(
      `It opens again as a draft, still ${reference}${isFinal ? ", with the job's lines as they are now" : ""}.`,
      "Check it, then issue it again.",
      isFinal && !isVoid && "Until then the job goes back to To invoice.",
      "Nothing is sent to the customer.",
    ),
    isVoid ? "Bring it back" : "Change invoice",
    false,
  );
  if (!isSure) return;
  // The check must give back the invoice itself and not just yes or no, because the closing
  // message reads its reference.
  const opened = await save("invoices:reopen", { invoiceId }).catch(
    whichEverLanded(async () => {
      const now = await invoiceNow(invoiceId, jobId);
      return now?.status === "draft" ? now : undefined;
    }),
  );
  showAlert(
    `${opened.reference} is open to change`,
    "Check it, then issue it again. To change its lines by hand, open the job on the website.",
  );
}

export async function deleteDraft({ _id: invoiceId, reference }: Invoice, jobId: string): Promise<void> {
  const says = "It was never issued, so nothing is lost but the draft.";
  if (!(await confirm(`Delete draft ${reference}?`, says, "Delete draft"))) return;
  // A deleted draft can no longer be found, so undefined is the proof here that the delete went
  // through.
  await save("invoices:deleteDraft", { invoiceId }).catch(
    didItEverLand(async () => (await invoiceNow(invoiceId, jobId)) === undefined),
  );
}

export async function cancelIt(
  { _id: invoiceId, reference }: Invoice,
  jobId: string,
  reopensJob: boolean,
): Promise<void> {
  const isSure = await confirm(
    `Cancel ${reference}?`,
    sentences(
      "To fix what it bills, use Change invoice instead: it keeps the number.",
      "Cancelled, it stays on the job marked cancelled and stops counting towards what's owed.",
      reopensJob && "The job goes back to To invoice, in your job list.",
      "Nothing is sent to the customer.",
    ),
    "Cancel invoice",
    true,
    "Keep it",
  );
  if (!isSure) return;
  // A cancelled invoice still exists, so its status is what tells.
  await save("invoices:voidInvoice", { invoiceId }).catch(
    didItEverLand(async () => (await invoiceNow(invoiceId, jobId))?.status === "void"),
  );
}
