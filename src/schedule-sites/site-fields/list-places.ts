/** A list with another entry in one place. */
export const replacedAt = <Entry>(list: Entry[], place: number, entry: Entry): Entry[] =>
  list.map((old, at) => (at === place ? entry : old));

/** A list without the entry in one place. */
export const withoutAt = <Entry>(list: Entry[], place: number): Entry[] => list.filter((_, at) => at !== place);
