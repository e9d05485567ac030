/*
 * Decides which price level is in force and puts it in words, for the row and its hint and for the
 * chooser. A pick comes first, then the usual level of a party, then standard.
 */
import { type Party, STANDARD, usualLevel } from "@/records/price-levels";
import type { PriceVariant, Product } from "@/records/products";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { money } from "@/screen-kit/words";
import { priceOf } from "../product-choice/product-words";

/**
 * Holds for null and undefined alike, but not for 0, which is a price.
 */
const hasNoPrice = ({ amount }: PriceVariant): boolean => amount == null;

/**
 * The price level in force: the one that was picked, or that of whoever the job is for. It has no key until they are
 * known; then the server decides.
 */
export function levelNow({ priceVariants = [] }: Product, parties?: readonly Party[], picked?: string) {
  // A pick counts even before the parties are known.
  if (!parties && picked === undefined) return { name: "Looking it up…" };
  const usual = usualLevel(priceVariants, parties);
  const key = picked ?? usual?.level.id ?? STANDARD;
  // Standard isn't expected among the variants: nothing is found for it, and the name falls back
  // to “Standard”.
  const level = priceVariants.find(({ id }) => id === key);
  return { key, name: level?.name ?? "Standard", note: noteOn(level, usual) };
}

function noteOn(level?: PriceVariant, usual?: { level: PriceVariant; party: Party }): string | undefined {
  // Comes first, because it tells which price applies, whoever the level belongs to.
  if (level && hasNoPrice(level)) return `${level.name} has no price yet, so standard applies.`;
  if (!usual) return undefined;
  // Compares the objects themselves, so `usualLevel` has to return an entry of the same
  // `priceVariants`. With Ben on Trade and Standard picked, `level` is undefined and it reads “Ben
  // is usually on Trade.”
  return `${usual.party.name} is ${level === usual.level ? "" : "usually "}on ${usual.level.name}.`;
}

export const levelOptions = (product: Product, current?: string): ChooserOption[] =>
  [
    { key: STANDARD, label: "Standard", subtitle: priceOf(product) || undefined },
    ...(product.priceVariants ?? []).map((level) => ({
      key: level.id,
      label: level.name,
      subtitle: hasNoPrice(level) ? "No price yet, so standard applies" : money(level.amount, true),
    })),
  ].map((option) => ({ ...option, current: option.key === current }));
