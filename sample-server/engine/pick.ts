/** One of the items, the same for the same number: sample records are made so that they differ but never change. */
export const pick = <Item>(items: readonly Item[], number: number): Item => items[number % items.length] as Item;
