import { readNow } from "@/app-frame/reading/use-rpc";
import { didItEverLand, didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { PurchaseOrder } from "@/records/purchases";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { useAction } from "@/screen-kit/use-action";

const CHANGES = {
  ordered: {
    title: "Mark as ordered?",
    says: "This counts the cost against the job. Zovri doesn't send anything to the supplier.",
  },
  received: { title: "Mark as received?", says: "Everything on this order has arrived." },
  draft: { title: "Back to draft?", says: "The order dates are cleared and the cost comes off the job." },
};

const statusOf = async (purchaseId: string) => (await readNow("purchases:get", { purchaseId }))?.status;

/** One call deletes drafts and cancels orders. */
const removeOrder = (purchaseId: string): Promise<unknown> =>
  save("purchases:remove", { purchaseId }).catch(
    didItEverLand(async () => ["cancelled", undefined].includes(await statusOf(purchaseId))),
  );

/** What becomes of an order next. */
export function OrderStates({ order }: { order: PurchaseOrder }) {
  const { _id: purchaseId, status, lines } = order;
  const deleteAndLeave = useDeleteAndLeave();
  const moving = useAction(async (to: keyof typeof CHANGES) => {
    const { title, says } = CHANGES[to];
    if (!(await confirm(title, says, "Yes", false))) return;
    await save("purchases:setStatus", { purchaseId, status: to }).catch(
      didItLand(async () => (await statusOf(purchaseId)) === to),
    );
  });
  const removing = useAction(async () => {
    if (status === "draft") {
      if (await confirm("Delete this draft?", "It's removed.", "Delete"))
        await deleteAndLeave(() => removeOrder(purchaseId));
      return;
    }
    const says = "It stays in the list as cancelled, and its cost comes off the job.";
    if (await confirm("Cancel this order?", says, "Cancel order")) await removeOrder(purchaseId);
  });
  const rests = moving.busy || removing.busy;
  const moveTo = (to: keyof typeof CHANGES) => {
    const busy = moving.given?.[0] === to;
    return { busy, disabled: rests && !busy, onPress: () => moving.run(to) };
  };
  const isPlaced = status === "ordered" || status === "received";
  return (
    <>
      {status === "draft" && (
        <Button
          label="Mark as ordered"
          icon="checkmark-done-outline"
          kind={lines.length ? "secondary" : "primary"}
          {...moveTo("ordered")}
        />
      )}
      {status === "ordered" && (
        <Button label="Mark as received" icon="checkmark-circle-outline" {...moveTo("received")} />
      )}
      {isPlaced && <Button label="Back to draft" kind="secondary" {...moveTo("draft")} />}
      {(isPlaced || status === "draft") && (
        <Button
          label={isPlaced ? "Cancel order" : "Delete draft"}
          kind="danger"
          disabled={rests}
          onPress={removing.run}
        />
      )}
    </>
  );
}
