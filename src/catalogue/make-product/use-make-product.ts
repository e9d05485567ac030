import { save } from "@/app-frame/saving/save";
import type { ProductFromLine } from "@/records/line-products";
import type { ArgsOf } from "@/server-calls/all-calls";
import { useMakeOnce } from "../products/products-called";
import { madeWords } from "./product-from-line";

type Wanted = ArgsOf<"products:makeFromLine">;

/** Makes a product of a line, once though the answer gets lost. Answers the product and what to tell of it. */
export function useMakeProduct(line: ProductFromLine) {
  const { add } = useMakeOnce<Wanted>();

  return async (wanted: Wanted): Promise<{ id: string; name: string; words: string }> => {
    const made = await add(wanted, () => save("products:makeFromLine", wanted));
    if (!made.entry)
      return { id: made.answer.productId, name: made.answer.productName, words: madeWords(made.answer, line) };
    const { _id: id, name } = made.entry;
    return { id, name, words: "Your first try got through after all. Undo on the website takes it back." };
  };
}
