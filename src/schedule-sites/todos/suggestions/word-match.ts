import { editDistance } from "./edit-distance";

/** How many slips are forgiven in a typed word. */
export const slipsForgiven = ({ length }: string): number => (length < 4 ? 0 : length < 7 ? 1 : 2);

/** What a typed word earns beside a word of a name; 0 when they have nothing to do with each other. */
export function earned(typed: string, word: string, isLast: boolean): number {
  if (typed === word) return 3;
  if (isLast && word.startsWith(typed)) return typed.length > 1 ? 2.5 : 1.5;
  const forgiven = slipsForgiven(typed);
  if (!forgiven) return 0;
  if (editDistance(typed, word, forgiven) <= forgiven) return 1.6;
  return isLast && word.length > typed.length && isOneSlipApart(typed, word) ? 1.3 : 0;
}

/** Whether a word begins with what was typed but for one wrong letter, or two that are swapped. */
function isOneSlipApart(typed: string, word: string): boolean {
  let place = 0;
  while (typed[place] === word[place]) place += 1;
  if (word.startsWith(typed.slice(place + 1), place + 1)) return true;
  const isSwapped = typed[place] === word[place + 1] && typed[place + 1] === word[place];
  return isSwapped && word.startsWith(typed.slice(place + 2), place + 2);
}
