import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Product } from "@/records/products";
import { editField } from "@/screen-kit/edit/edit-field";
import type { ArgsOf } from "@/server-calls/all-calls";
import { productsCalled } from "./products-called";

const GOES_ALONG: (keyof ArgsOf<"products:save"> & keyof Product)[] = ["name", "description", "parts", "items"];

/** Every change of a product brings along what it is and what goes into it. */
function changeOf({ _id: productId, name, description, parts, items }: Product) {
  return {
    path: "products:save" as const,
    args: { productId, name, description, parts, items },
    record: { of: readKey("products:get", { productId }), along: GOES_ALONG },
  };
}

export const editName = (product: Product): void =>
  editField({ ...changeOf(product), title: "Name", label: "Name", value: product.name, key: "name", required: true });

export const editDescription = (product: Product): void =>
  editField({
    ...changeOf(product),
    title: "Description",
    label: "What it is, for the quote",
    value: product.description,
    key: "description",
    multiline: true,
  });

export const editPrice = (product: Product): void =>
  editField({
    ...changeOf(product),
    title: "Price",
    label: "Price each, ex GST",
    value: product.price,
    key: "price",
    number: true,
  });

export const addProduct = (): void =>
  editField({
    title: "New product",
    label: "What is it called?",
    path: "products:save",
    args: {},
    key: "name",
    required: true,
    hint: "e.g. Corflute sign, Pull-up banner",
    list: readKey("products:list", { folder: null, limit: 500 }),
  });

/** Takes a product out of the catalogue. The lists tell whether it is still there, by the name that it has by then. */
export const archiveProduct = ({ _id: productId }: Product): Promise<unknown> =>
  save("products:archive", { productId }).catch(
    didItLand(async () => {
      const now = await readNow("products:get", { productId });
      return !now || (await productsCalled(now.name)).every(({ _id }) => _id !== productId);
    }),
  );
