import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { PurchaseOrder } from "@/records/purchases";
import type { XeroStatus } from "@/records/xero";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { useAction } from "@/screen-kit/use-action";

interface XeroBillProps {
  order: PurchaseOrder;
  /** Once it is known. */
  link?: XeroStatus;
}

/** What the accounts know of an order. */
export function XeroBill({ order, link }: XeroBillProps) {
  const { _id: purchaseId, status } = order;
  const { run: send, busy } = useAction(() =>
    save("xero:sendPurchase", { purchaseId }).catch(
      didItLand("purchases:get", { purchaseId }, ({ xero: bill }) => bill?.sent && !bill.error),
    ),
  );
  const isThere = link?.connected === true && status !== "draft" && status !== "cancelled";
  usePushesOn(isThere);
  if (!isThere) return null;
  const { words, button, failed } = billWords(order, link.settings?.bills ?? false);
  return (
    <Callout
      title="Xero"
      tone={failed ? "danger" : "info"}
      icon={failed ? "alert-circle-outline" : "swap-horizontal-outline"}
      actions={button && <Button label={button} kind="secondary" size="sm" busy={busy} onPress={send} />}
    >
      {words}
    </Callout>
  );
}

function billWords({ status, xero }: Pick<PurchaseOrder, "status" | "xero">, sendsBills: boolean) {
  if (xero?.error) return { words: `Xero didn't take the bill: ${xero.error}`, button: "Try again", failed: true };
  if (xero?.sent)
    return {
      words:
        xero.status && xero.status !== "DRAFT"
          ? "Bill approved in Xero"
          : "In Xero as a draft bill, to check and approve there",
    };
  const button = "Send to Xero";
  if (!sendsBills) return { words: "Not in Xero", button };
  return status === "received"
    ? { words: "Going to Xero as a draft bill…", button }
    : { words: "Goes to Xero as a draft bill when it arrives", button };
}
