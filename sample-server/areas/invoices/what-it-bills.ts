import { share } from "../pricing/cents";
import { beyond, type PaperLine, type PricedLines, priced, subtotalOf } from "../pricing/papers";

interface Billed extends PricedLines {
  reference: string;
}

/** What a deposit invoice bills: a part of the quote, or of the job while there is none. */
export const depositLines = (of: PaperLine[], quote: string | undefined, percent: number, gstRate: number) =>
  priced(
    [{ description: `${percent}% deposit${quote ? ` on ${quote}` : ""}`, total: share(subtotalOf(of), percent / 100) }],
    gstRate,
  );

/** What the final invoice bills: everything on the job, less what the others have billed. */
export function finalLines(job: PaperLine[], gstRate: number, others: Billed[]): PricedLines {
  const less = others.map((other) => ({ description: `Less ${other.reference}`, total: -subtotalOf(other.lines) }));
  return { lines: [...job, ...less], gst: beyond(others, job, gstRate).gst };
}
