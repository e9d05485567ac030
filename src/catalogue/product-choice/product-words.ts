import type { OptionValue, Product } from "@/records/products";
import { money } from "@/screen-kit/words";
import { joined } from "@/words/joined";

const namesOf = (some: readonly { name: string }[]): string =>
  joined(
    some.map(({ name }) => name),
    ", ",
  );

/** What a product consists of, or else what it is. `kitWords` begins the sentence about a kit: "3 items". */
export const aboutProduct = (
  { items = [], parts = [], description }: Product,
  kitWords: (items: number) => string,
): string => (items.length ? `${kitWords(items.length)}: ${namesOf(items)}` : namesOf(parts) || description || "");

/** "$165.00", or "from $24.00" where it depends on the choices. */
export const priceOf = ({ price, priceFrom }: Product): string =>
  price == null && priceFrom != null ? `from ${money(priceFrom, true)}` : money(price, true);

/** What choosing a value does to the price: "$38.00 each", "+$12.50 each", "−$5.00 each". */
export function priceOfValue({ price, price_delta }: OptionValue): string | undefined {
  if (price != null) return `${money(price, true)} each`;
  return price_delta ? `${price_delta > 0 ? "+" : "−"}${money(Math.abs(price_delta), true)} each` : undefined;
}
