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

/** An order's e-mail as the server has prepared it, and whether the order was a draft then. */
export interface OrderMail {
  preview: EmailPreview;
  wasDraft: boolean;
}

/** Sends an order's e-mail once. A draft that was placed by it tells that it went. */
export function useSendOrder(
  { _id: purchaseId, reference }: PurchaseOrder,
  prepared: OrderMail | undefined,
  onSent: () => void,
) {
  return useAction(async (request: SendRequest) => {
    if (!prepared) return;
    const { preview, wasDraft } = prepared;
    const isPlaced = async () => wasDraft && (await readNow("purchases:get", { purchaseId }))?.status === "ordered";
    const { via } = request;
    const mail = mailOf(request, preview);
    const from = preview.senders?.find(({ key }) => key === via)?.address ?? preview.from ?? "your business";
    const sent = await sendOnce(purchaseId, {
      reference,
      request,
      send: () => rpc("mutation", "purchases:sendEmail", { purchaseId, ...mail }),
      findSent: async (gone) =>
        (await isPlaced()) ? { ...mailOf(gone, preview), reference, from, placed: true } : undefined,
      sentMeanwhile: async () =>
        (await isPlaced())
          ? `Somebody else has placed ${reference} meanwhile, so it may have gone to the supplier already.`
          : undefined,
    });
    if (!sent) return;
    onSent();
    void refreshReads();
    showAlert(`${reference} sent`, sentWords(sent, via === "zovri"));
  });
}
