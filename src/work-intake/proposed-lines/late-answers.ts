import type { ProposalLine, ProposedAiPrice } from "@/records/job-proposals";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { inPlaceOf } from "./materials";

type Lines = readonly ProposalLine[];

/** Whether a line is still what the server was asked about. What the AI says of its price makes no other line of it. */
const isAsAsked = (now: ProposalLine | undefined, asked: ProposalLine | undefined): boolean =>
  isSameValue({ ...now, aiPrice: null }, { ...asked, aiPrice: null });

/** The lines as the server has set them up. One that the user has changed meanwhile stays as it is. */
export const withSetUp = (now: Lines, asked: Lines, setUp: Lines): ProposalLine[] =>
  setUp.map((line, index) => {
    const mine = now[index];
    if (!mine) return line;
    return isAsAsked(mine, asked[index]) ? inPlaceOf(mine, line) : mine;
  });

/** The lines with the prices that the AI was asked for. A line that has changed since waits for another one. */
export const withAiPrices = (
  now: Lines,
  asked: Lines,
  indexes: readonly number[],
  prices: readonly (ProposedAiPrice & { index: number })[],
): ProposalLine[] =>
  now.map((line, index) => {
    const aiPrice = indexes.includes(index) ? prices.find((price) => price.index === index) : undefined;
    return aiPrice && isAsAsked(line, asked[index]) ? { ...line, aiPrice } : line;
  });

/** While own prices are read anew, those of the lines that are as they were still hold. The others are left out. */
export function stillTrue<Estimate>(now: Lines, asked: Lines, estimates: readonly Estimate[]): Estimate[] {
  const known: Estimate[] = [];
  for (const [index, estimate] of estimates.entries()) if (isAsAsked(now[index], asked[index])) known[index] = estimate;
  return known;
}
