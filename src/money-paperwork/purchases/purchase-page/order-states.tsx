import { didItEverLand, didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import type { PurchaseOrder } from "@/records/purchases";
import { lookAgain } from "@/screen-kit/as-seen";
import { Button } from "@/screen-kit/button";
import { useDeleteAndLeave } from "@/screen-kit/deletable";
import { confirm } from "@/screen-kit/dialogs";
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

/** The order's status now. What was asked for another one would undo what somebody else has done since. */
async function statusAsShown({ _id: purchaseId, status }: PurchaseOrder, to?: string): Promise<string | undefined> {
  const now = await statusOf(purchaseId);
  if (now && now !== status && now !== to) return lookAgain("This order has changed meanwhile. Look at it again.");
  return now;
}

/** One call deletes drafts and cancels orders, by what the order is by then: somebody may just have placed the draft. */
async function removeOrder(order: PurchaseOrder): Promise<void> {
  const { _id: purchaseId } = order;
  await statusAsShown(order);
  await save("purchases:remove", { purchaseId }).catch(
    didItEverLand(async () => ["cancelled", undefined].includes(await statusOf(purchaseId))),
  );
}

/** What becomes of an order next. */
export function OrderStates({ order }: { order: PurchaseOrder }) {
  const { _id: purchaseId, status, lines } = order;
  const deleteAndLeave = useDeleteAndLeave();
  const moving = useAction(async (to: keyof typeof CHANGES) => {
    const { title, says } = CHANGES[to];
    if (!(await confirm(title, says, "Yes", false))) return;
    if ((await statusAsShown(order, to)) === to) return;
    await save("purchases:setStatus", { purchaseId, status: to }).catch(
      didItLand(async () => (await statusOf(purchaseId)) === to),
    );
  });
  const removing = useAction(async () => {
    if (status === "draft") {
      if (await confirm("Delete this draft?", "It's removed.", "Delete"))
        await deleteAndLeave(() => removeOrder(order));
      return;
    }
    const says = "It stays in the list as cancelled, and its cost comes off the job.";
    if (await confirm("Cancel this order?", says, "Cancel order")) await removeOrder(order);
  });
  const move = { busy: moving.busy, disabled: removing.busy };
  const isPlaced = status === "ordered" || status === "received";
  return (
    <>
      {status === "draft" && (
        <Button
          label="Mark as ordered"
          icon="checkmark-done-outline"
          kind={lines.length ? "secondary" : "primary"}
          {...move}
          onPress={() => moving.run("ordered")}
        />
      )}
      {status === "ordered" && (
        <Button
          label="Mark as received"
          icon="checkmark-circle-outline"
          {...move}
          onPress={() => moving.run("received")}
        />
      )}
      {isPlaced && (
        <Button
          label="Back to draft"
          kind="secondary"
          disabled={moving.busy || removing.busy}
          onPress={() => moving.run("draft")}
        />
      )}
      {(isPlaced || status === "draft") && (
        <Button
          label={isPlaced ? "Cancel order" : "Delete draft"}
          kind="danger"
          disabled={moving.busy || removing.busy}
          onPress={removing.run}
        />
      )}
    </>
  );
}
