import { amount } from "@/records/amount";
import { str } from "@/records/attributes";
import { type LineAttributes, PRICE_SOURCES, type PriceSource } from "@/records/lines";
import { inDigits } from "@/words/counted";
import { areaOf, type LineForm } from "./line-form";

/** "Priced from recent jobs"; nothing for a line without a price, or with one that AI prices tells of. */
export function pricedWords({ price_source = "", product_name }: LineAttributes): string | undefined {
  if (!Object.hasOwn(PRICE_SOURCES, price_source) || price_source === "ai") return undefined;
  const product = price_source === "product" && str(product_name);
  const words = product ? `from ${product}` : PRICE_SOURCES[price_source as PriceSource];
  return words ? `Priced ${words}` : undefined;
}

/** The rate that the unit price on the form comes to. */
export function rateFromUnit(form: LineForm): string {
  const [area, unitPrice] = [areaOf(form), amount(form.unitPrice)];
  return area && unitPrice !== undefined ? inDigits(unitPrice / area, 2) : "—";
}

export const areaWords = (area: number): string => `${inDigits(area, 2)} m²`;
