import type { MaterialType } from "@/records/materials";

/** Everybody that the business is known to buy from, A to Z, each once. A supplier's own writing of its name holds. */
export function supplierNames(types: readonly MaterialType[], suppliers: readonly { name?: string }[]): string[] {
  const onItems = types.flatMap(({ items = [] }) => items.map(({ supplierName }) => supplierName));
  const names = [...onItems, ...suppliers.map(({ name }) => name)].filter((name) => !!name?.trim()) as string[];
  const byWord = new Map(names.map((name) => [name.toLowerCase(), name]));
  return [...byWord.values()].sort((one, other) => one.localeCompare(other));
}
