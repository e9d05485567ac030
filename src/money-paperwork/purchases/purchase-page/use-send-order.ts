import { useRef } from "react";
import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import type { EmailPreview } from "@/records/paper-mail";
import type { PurchaseOrder } from "@/records/purchases";
import { isSameValue } from "@/screen-kit/same-value";
import { useAction } from "@/screen-kit/use-action";
import type { SendRequest } from "../../recipients/recipient-entries";
import { mailOf, sendOnce } from "../../recipients/send-once";
import { wholeOrder } from "../whole-order";
import { sentWords } from "./send-words";

/** An order's e-mail as the server has prepared it, and the order as the user saw it then. */
export interface OrderMail {
  preview: EmailPreview;
  order: PurchaseOrder;
}

/** What the supplier goes by. */
const printed = ({ lines, deliverTo, note, expectedAt }: PurchaseOrder) => [lines, deliverTo, note, expectedAt];

/** Sends an order's e-mail once. A draft that was placed by it tells that it went. */
export function useSendOrder(
  { _id: purchaseId, reference }: PurchaseOrder,
  prepared: OrderMail | undefined,
  onSent: () => void,
) {
  /** The e-mail during which somebody else has placed the order. That tells no more of whether it went. */
  const placedByOthers = useRef<OrderMail>(undefined);
  return useAction(async (request: SendRequest) => {
    if (!prepared) return;
    const { preview, order } = prepared;
    const wasDraft = order.status === "draft";
    const isPlaced = async () =>
      wasDraft &&
      placedByOthers.current !== prepared &&
      (await readNow("purchases:get", { purchaseId }))?.status === "ordered";
    const { via } = request;
    const mail = mailOf(request, preview);
    const from = preview.senders?.find(({ key }) => key === via)?.address ?? preview.from ?? "your business";
    let isOthersOrder = false;
    const sent = await sendOnce(purchaseId, {
      reference,
      request,
      send: () => {
        if (isOthersOrder) placedByOthers.current = prepared;
        return rpc("mutation", "purchases:sendEmail", { purchaseId, ...mail });
      },
      findSent: async (gone) =>
        (await isPlaced()) ? { ...mailOf(gone, preview), reference, from, placed: true } : undefined,
      sentMeanwhile: async () => {
        isOthersOrder = await isPlaced();
        if (!isOthersOrder) return undefined;
        return `${reference} has been placed meanwhile, so it may have gone to the supplier already.`;
      },
      changedMeanwhile: async () => {
        const now = await readNow("purchases:get", { purchaseId });
        const isAsSeen = !now || isSameValue(printed(wholeOrder(now)), printed(order));
        return isAsSeen ? undefined : `${reference} has changed meanwhile.`;
      },
    });
    if (!sent) return;
    onSent();
    void refreshReads();
    showAlert(`${reference} sent`, sentWords(sent, via === "zovri"));
  });
}
