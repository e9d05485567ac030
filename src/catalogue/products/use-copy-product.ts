import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { Product } from "@/records/products";
import { copyOf } from "./copy-of";

/** Copies a product once, and gives the copy's id. */
export function useCopyProduct() {
  const copies = useAddOnce<Product, { name: string }>({
    read: async ({ name }) => (await readNow("products:list", { text: name, limit: 500 })).rows,
    idOf: ({ _id }) => _id,
    isFrom: (product, { name }) => product.name === name,
  });
  return async (product: Product): Promise<string> => {
    const copy = copyOf(product, await readNow("pricing:mayISee"));
    const made = await copies.add(copy, () => save("products:save", copy));
    return made.entry ? made.entry._id : made.answer;
  };
}
