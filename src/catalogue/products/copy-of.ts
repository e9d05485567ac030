import type { Product } from "@/records/products";
import type { ArgsOf } from "@/server-calls/all-calls";

type NewProduct = ArgsOf<"products:save">;

/** What a copy of a product is made from. It starts without notes, folder and picture. */
export function copyOf(product: Product, seesPrices: boolean): NewProduct & { name: string } {
  const { price, options, flow, volumeDiscounts } = product;
  const description = product.description?.trim();
  return {
    name: `${product.name?.trim() || "Product"} (copy)`,
    ...(description && { description }),
    price,
    ...(seesPrices && { priceVariants: levelsOf(product) }),
    options: options ?? [],
    ...whatGoesIn(product),
    ...(flow && { flow }),
    ...(seesPrices && volumeDiscounts?.length && { volumeDiscounts }),
  };
}

/** Of a kit with a single item, that item's parts are the product's. */
function whatGoesIn({ parts, items }: Product): Pick<NewProduct, "parts" | "items"> {
  if (items && items.length > 1) return { parts: parts ?? [], items };
  return { parts: (items?.[0] ?? { parts }).parts ?? [] };
}

const levelsOf = ({ priceVariants }: Product): NewProduct["priceVariants"] =>
  (priceVariants ?? []).map(({ name, amount, parties }) => {
    const level = name?.trim();
    return { ...(level && { name: level }), amount, partyIds: (parties ?? []).map(({ id }) => id) };
  });
