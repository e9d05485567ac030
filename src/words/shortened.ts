/** Words of at most this length, cut between two characters and never inside one. */
export function shortened(words: string, most: number): string {
  if (words.length <= most) return words;
  const start = words.slice(0, most - 3).replace(/[\uD800-\uDBFF]$/, "");
  return `${start.trimEnd()}…`;
}
