/** The same list with something in it, or without. It stays the same one where that is so already. */
export function toggledTo<Item>(list: readonly Item[], item: Item, isIn: boolean): Item[] {
  if (list.includes(item) === isIn) return list as Item[];
  return isIn ? [...list, item] : list.filter((other) => other !== item);
}

/** Puts something in that isn't there, and takes it out otherwise. */
export const toggled = <Item>(list: readonly Item[], item: Item): Item[] => toggledTo(list, item, !list.includes(item));
