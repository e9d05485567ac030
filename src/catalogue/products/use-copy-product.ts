import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { nothingIfRefused } from "@/app-frame/server/api-error";
import type { Product } from "@/records/products";
import { copyOf } from "./copy-of";
import { useMakeOnce } from "./products-called";

/** Copies a product once, and gives the copy's id. */
export function useCopyProduct() {
  const { add } = useMakeOnce<{ name: string }>();
  return async (product: Product): Promise<string> => {
    const seesPrices = (await readNow("pricing:mayISee").catch(nothingIfRefused)) === true;
    const copy = copyOf(product, seesPrices);
    const made = await add(copy, () => save("products:save", copy));
    return made.entry ? made.entry._id : made.answer;
  };
}
