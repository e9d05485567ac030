import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { BillingSummary } from "@/records/billing";
import type { Invoice, InvoiceKind } from "@/records/invoices";
import { Button } from "@/screen-kit/button";
import { ask } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { joined } from "@/words/joined";
import { invoicesNow } from "../papers/invoice-now";
import { invoiceChoices } from "./billing-rules";

interface NewInvoiceProps {
  jobId: string;
  billing: BillingSummary;
  /** The job's invoices, once they are read. */
  invoices?: Invoice[];
  /** They are still on their way. */
  waits: boolean;
}

/** Starts a deposit or final invoice as a draft. */
export function NewInvoice({ jobId: projectId, billing, invoices, waits }: NewInvoiceProps) {
  const { add } = useAddOnce<Invoice, InvoiceKind>({
    read: () => invoicesNow(projectId),
    idOf: ({ _id }) => _id,
    isFrom: ({ kind, status }, sent) => kind === sent && status === "draft",
  });
  const { run: startInvoice, busy } = useAction(async () => {
    const kind = await askKind(billing);
    if (!kind) return;
    const added = await add(kind, () => save("invoices:create", { projectId, kind }), invoices);
    showAlert(
      `${(added.entry ?? added.answer).reference} made as a draft`,
      "Check it and issue it when it's right. Nothing has been sent.",
    );
  });
  const hasOthers = invoices?.some(({ status }) => status !== "void");
  return (
    <Button
      label="New invoice"
      icon="receipt-outline"
      kind={hasOthers ? "secondary" : "primary"}
      busy={busy}
      disabled={waits}
      onPress={startInvoice}
    />
  );
}

async function askKind(billing: BillingSummary): Promise<InvoiceKind | null> {
  if (billing.quoted.subtotal <= 0) {
    showAlert(
      "Nothing to invoice yet",
      "None of this job's lines has a price. Price them first, then start the invoice.",
    );
    return null;
  }
  const choices = invoiceChoices(billing);
  if (!Object.keys(choices).length) {
    showAlert("Nothing left to bill", "Everything priced on this job has been billed. Add or change its lines first.");
    return null;
  }
  const message = [
    "What does it bill?",
    choices.final && "The final invoice bills everything still to bill.",
    "It starts as a draft for you to check, and nothing is sent.",
    "Part payments are made on the website.",
  ];
  return ask("New invoice", joined(message, " "), choices);
}
