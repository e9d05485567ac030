import { useRef } from "react";
import { gotNoAnswer } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import type { EmailPreview } from "@/records/paper-mail";
import type { PurchaseOrder } from "@/records/purchases";
import { confirm } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import type { SendRequest } from "../../recipients/recipient-entries";
import { sentWords } from "./send-words";

/** What goes out: those who are copied and the business's own people get the same copy. */
function mailOf({ to, cc, team, subject, body, via }: SendRequest, preview: EmailPreview) {
  const addresses = (people: SendRequest["to"]) => people.map(({ email }) => email);
  const words = { subject, body: body ?? preview.body };
  return { to: addresses(to), cc: addresses([...cc, ...team]), ...words, ...(via && { via }) };
}

/**
 * Sends an order's e-mail. After a try without an answer nobody can take the e-mail back: a draft that was placed by it
 * tells that it went; else the user decides whether it goes again.
 */
export function useSendOrder(
  { _id: purchaseId, reference, status }: PurchaseOrder,
  preview: EmailPreview | undefined,
  onSent: () => void,
) {
  const wasLost = useRef(false);

  const isPlacedByIt = async () =>
    status === "draft" && (await readNow("purchases:get", { purchaseId }))?.status === "ordered";

  return useAction(async (request: SendRequest) => {
    if (!preview) return;
    const { via } = request;
    const mail = mailOf(request, preview);
    const tellSent = (sent: Parameters<typeof sentWords>[0]) => {
      wasLost.current = false;
      onSent();
      showAlert(`${reference} sent`, sentWords(sent, via === "zovri"));
    };
    const from = preview.senders?.find(({ key }) => key === via)?.address ?? preview.from ?? "your business";
    if (wasLost.current) {
      if (await isPlacedByIt()) return tellSent({ ...mail, from, placed: true });
      const isSure = await confirm(
        "Send it again?",
        `No answer came the first time, so ${reference} may have gone already. Check your Sent items first.`,
        "Send it again",
        false,
      );
      if (!isSure) return;
    }
    const sent = await save("purchases:sendEmail", { purchaseId, ...mail }).catch(async (error) => {
      if (!gotNoAnswer(error)) throw error;
      wasLost.current = true;
      if (await isPlacedByIt().catch(() => false)) return { ...mail, from, placed: true };
      throw error;
    });
    tellSent(sent);
  });
}
