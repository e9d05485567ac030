import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import type { EmailPreview } from "@/records/paper-mail";
import type { PurchaseOrder } from "@/records/purchases";
import { useAction } from "@/screen-kit/use-action";
import type { SendRequest } from "../../recipients/recipient-entries";
import { mailOf, sendOnce } from "../../recipients/send-once";
import { sentWords } from "./send-words";

/** Sends an order's e-mail once. A draft that was placed by it tells that it went. */
export function useSendOrder(
  { _id: purchaseId, reference, status }: PurchaseOrder,
  preview: EmailPreview | undefined,
  onSent: () => void,
) {
  const isPlacedByIt = async () =>
    status === "draft" && (await readNow("purchases:get", { purchaseId }))?.status === "ordered";

  return useAction(async (request: SendRequest) => {
    if (!preview) return;
    const { via } = request;
    const mail = mailOf(request, preview);
    const from = preview.senders?.find(({ key }) => key === via)?.address ?? preview.from ?? "your business";
    const sent = await sendOnce(purchaseId, {
      reference,
      request,
      send: () => rpc("mutation", "purchases:sendEmail", { purchaseId, ...mail }),
      findSent: async (gone) =>
        (await isPlacedByIt()) ? { ...mailOf(gone, preview), reference, from, placed: true } : undefined,
    });
    if (!sent) return;
    onSent();
    void refreshReads();
    showAlert(`${reference} sent`, sentWords(sent, via === "zovri"));
  });
}
