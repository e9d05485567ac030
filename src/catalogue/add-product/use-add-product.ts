import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import type { Entity } from "@/records/entities";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ArgsOf } from "@/server-calls/all-calls";
import type { MadeLine } from "./product-form";

interface ProductOnJob {
  wanted: ArgsOf<"products:addToJob">;
  lines: MadeLine[];
}

/** Puts a product on a job, once though the answer gets lost. */
export function useAddProduct(jobId: string) {
  const { add } = useAddOnce<Entity, ProductOnJob>({
    read: async () => (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [],
    idOf: ({ _id }) => _id,
    isFrom: ({ name, attributes }, { lines }) =>
      lines.some((line) => line.name === name && [undefined, attributes?.quantity ?? 1].includes(line.quantity)),
  });

  return async (product: ProductOnJob): Promise<void> => {
    const { wanted } = product;
    const send = () => save("products:addToJob", wanted);
    // The lines on screen may be old: the same product, put there by a colleague since, would count as this one.
    let added = await add(product, send);
    // An earlier try with another product has come through after all; this one is still to go.
    if (added.entry && added.sent.wanted.productId !== wanted.productId) added = await add(product, send);
    if (added.entry && !isSameValue(added.sent.wanted, wanted))
      showAlert(
        "It was added already",
        `Your first try got through after all. ${added.entry.name} is on the job as you had it then.`,
      );
  };
}
