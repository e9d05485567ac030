/** Where a name stands that other records may repeat, less the record whose name was just changed. */
export type SameNamesPlace =
  | { place: "field"; exceptId: string; key: string; label?: string }
  | { place: "supplierItems"; exceptId: string; key?: undefined; label?: undefined };

/** The other records that hold the old text. */
export interface SameNames {
  count: number;
  /** Some of them. */
  examples: { name: string }[];
  /** What they are: "job", "jobs". */
  noun: string;
  nouns: string;
}
