import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { keepLostTries, useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import { amountToSend } from "@/records/amount";
import type { PurchaseLine, PurchaseOrder } from "@/records/purchases";
import { confirm } from "@/screen-kit/dialogs";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { useAction, useActions } from "@/screen-kit/use-action";
import type { OrderLineDraft } from "./pick-item";

const lostOn = keepLostTries<OrderLineDraft>();

const linesNow = async (purchaseId: string) => (await readNow("purchases:get", { purchaseId }))?.lines ?? [];

/** Each line with an id that stays while others come and go: its place doesn't, and two lines may say the same. */
function namedLines(lines: PurchaseLine[]): { id: string; line: PurchaseLine }[] {
  const isAbove = (line: PurchaseLine) => (other: PurchaseLine) => other.index < line.index && isSameLine(other, line);
  return lines.map((line) => {
    const { index: _place, ...says } = line;
    return { id: JSON.stringify([says, lines.filter(isAbove(line)).length]), line };
  });
}

/** Whatever place it has by now. */
const isSameLine = ({ index: _one, ...one }: PurchaseLine, { index: _other, ...other }: PurchaseLine) =>
  isSameValue(one, other);

/** Puts lines on an order and takes them off. */
export function useOrderLines({ _id: purchaseId, lines }: PurchaseOrder) {
  const additions = useAddOnce<ReturnType<typeof namedLines>[number], OrderLineDraft>({
    read: async () => namedLines(await linesNow(purchaseId)),
    idOf: ({ id }) => id,
    // A colleague may have put some more of the same on it.
    isFrom: ({ line: { description, quantity } }, sent) =>
      description === sent.description.trim() && [quantity, undefined].includes(amountToSend(sent.quantity)),
    keptRef: lostOn(purchaseId),
  });

  /** False when an earlier try has put the line there as it was typed then. */
  async function add(draft: OrderLineDraft): Promise<boolean> {
    const description = draft.description.trim();
    if (!description) throw new Error("What are you ordering?");
    const { code, unit, materialTypeId, supplierItemId } = draft;
    const [quantity, unitCostExTax] = [amountToSend(draft.quantity), amountToSend(draft.unitCost)];
    const line = { description, quantity, unitCostExTax, code, unit, materialTypeId, supplierItemId };
    const added = await additions.add(
      draft,
      () => save("purchases:addLine", { purchaseId, ...line }),
      namedLines(lines),
    );
    if (!added.entry || isSameValue(added.sent, draft)) return true;
    const first = `“${added.entry.line.description}” is on the order already, as you typed it first.`;
    showAlert("The first one was added", `${first} What you've changed since isn't.`);
    return false;
  }

  /** The server takes a line off by its place, so that is looked up just before: somebody may have changed the order. */
  async function remove(line: PurchaseLine): Promise<void> {
    const before = await linesNow(purchaseId);
    const now = before.filter((other) => isSameLine(other, line));
    const [first] = now;
    if (!first) return;
    const { index } = now.find((other) => other.index === line.index) ?? first;
    await save("purchases:removeLine", { purchaseId, index }).catch(
      didItLand(async () => {
        const left = (await linesNow(purchaseId)).filter((other) => isSameLine(other, line));
        return left.length < now.length;
      }),
    );
  }

  const { run: change } = useActions();
  const { run: removeLine } = useAction(async (line: PurchaseLine) => {
    const isSure = await confirm("Remove this line?", line.description, "Remove");
    // One after another: until the order has been read again, its places aren't known.
    if (isSure) void change(() => remove(line), "lines");
  });
  return { add, removeLine };
}
