import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { StockChoice, UsageSuggestion } from "@/records/floor";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ArgsOf } from "@/server-calls/all-calls";

type StockChange = ArgsOf<"usage:changeStock">;

/**
 * Has a step use other stock. The office hears of every change, so one without an answer is looked for in what is
 * planned by then before it is sent again. `choose` tells the stock of all its materials.
 */
export function useStockChange(stepId: string) {
  const changes = useAddOnce({
    read: async () => (await readNow("usage:suggest", { stepId })).planned,
    idOf: ({ material_type_id, supplier_item_id }) => `${material_type_id} ${supplier_item_id}`,
    isFrom: (plan, { materials }: StockChange) =>
      materials.some(
        ({ material_type_id, supplier_item_id }) =>
          plan.material_type_id === material_type_id && plan.supplier_item_id === supplier_item_id,
      ),
  });

  return async (
    reason: string,
    seen: UsageSuggestion,
    choose: (now: UsageSuggestion) => StockChoice[] | undefined,
  ): Promise<void> => {
    // The materials are saved together, and somebody may have changed the other one.
    const now = seen.planned.length > 1 ? await readNow("usage:suggest", { stepId }) : seen;
    const materials = choose(now);
    if (!materials) return;
    const change = { stepId, reason, materials };
    const send = () => save("usage:changeStock", change);
    const made = await changes.add(change, send, now.planned);
    // What a lost try has left may not be what was chosen since.
    if (made.entry && !isSameValue(made.sent, change)) await changes.add(change, send);
  };
}
