import { unlessSaved } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import type { ArgsOf } from "@/server-calls/all-calls";

/** Has a step use other stock. The office hears of it each time, so a lost answer is looked for in what is planned by then. */
export const changeStock = (change: ArgsOf<"usage:changeStock">): Promise<unknown> =>
  save("usage:changeStock", change).catch(
    unlessSaved(async () => {
      const { planned } = await readNow("usage:suggest", { stepId: change.stepId });
      return change.materials.every(({ material_type_id, supplier_item_id }) =>
        planned.some(
          (plan) => plan.material_type_id === material_type_id && plan.supplier_item_id === supplier_item_id,
        ),
      );
    }),
  );
