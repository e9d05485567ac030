import { readNow } from "@/app-frame/reading/use-rpc";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { Product } from "@/records/products";

/** The products that a name finds, as they are now. */
export const productsCalled = async (name: string): Promise<Product[]> =>
  (await readNow("products:list", { text: name, limit: 500 })).rows;

/** Makes a product once, though the answer gets lost: it is known by its name. */
export const useMakeOnce = <Sent extends { name: string }>() =>
  useAddOnce<Product, Sent>({
    read: ({ name }) => productsCalled(name),
    idOf: ({ _id }) => _id,
    isFrom: (product, { name }) => product.name === name,
  });
