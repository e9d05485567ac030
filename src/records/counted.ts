/** "1 line", "3 lines"; what nobody has counted is none. */
export const counted = (count: number | undefined, what: string): string =>
  `${count ?? 0} ${what}${count === 1 ? "" : "s"}`;
