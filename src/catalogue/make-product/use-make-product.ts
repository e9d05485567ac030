import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { ProductFromLine } from "@/records/line-products";
import type { Product } from "@/records/products";
import type { ArgsOf } from "@/server-calls/all-calls";
import { madeWords } from "./product-from-line";

type Wanted = ArgsOf<"products:makeFromLine">;

/** More products than have one name between them. */
const NAMESAKES = 50;

/** Makes a product of a line, once though the answer gets lost. Answers the product and what to tell of it. */
export function useMakeProduct(line: ProductFromLine) {
  const { add } = useAddOnce<Product, Wanted>({
    read: async ({ name }) => (await readNow("products:list", { text: name, limit: NAMESAKES })).rows,
    idOf: ({ _id }) => _id,
    isFrom: (product, { name }) => product.name === name,
  });

  return async (wanted: Wanted): Promise<{ id: string; name: string; words: string }> => {
    const made = await add(wanted, () => save("products:makeFromLine", wanted));
    if (!made.entry)
      return { id: made.answer.productId, name: made.answer.productName, words: madeWords(made.answer, line) };
    const { _id: id, name } = made.entry;
    return { id, name, words: "Your first try got through after all. Undo on the website takes it back." };
  };
}
