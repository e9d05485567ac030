import type { PriceVariant } from "./products";

/** Stands for the price that everybody pays. */
export const STANDARD = "standard";

export interface Party {
  id: string;
  name: string;
}

/** The price level of whoever a job is for: the first of them that has one decides. */
export function usualLevel(
  levels: readonly PriceVariant[] = [],
  parties: readonly Party[] = [],
): { level: PriceVariant; party: Party } | undefined {
  for (const party of parties) {
    const level = levels.find((one) => one.parties?.some(({ id }) => id === party.id));
    if (level) return { level, party };
  }
  return undefined;
}
