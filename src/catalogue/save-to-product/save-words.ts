/*
 * Turns the preview's open and settled lines, and the result of a save, into sentences for the
 * user. Long lists are cut to a few names and a count, while parts of the result that don't apply
 * are left out.
 */
import type { SaveToProductPreview, SaveToProductResult } from "@/records/line-products";
import { capitalised } from "@/words/capitalised";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

export const otherLines = (count: number): string => counted(count, "other line");

const MOST_NAMED = 3;

/** The other lines that are still being quoted, the first few by name. */
export function openInWords(open: SaveToProductPreview["open"]): string {
  // A line of the same job reads "this job" even if it has a job name.
  const named = open
    .slice(0, MOST_NAMED)
    .map(({ name = "A line", sameJob, jobName = "another job" }) => `${name} (${sameJob ? "this job" : jobName})`);
  // Five open lines give 5 - 3 = 2 and the ending " and 2 more"; two lines give 0 and no ending.
  const rest = open.length - named.length;
  return named.join(", ") + (rest > 0 ? ` and ${rest} more` : "");
}

export const settledInWords = (count: number): string =>
  count === 1
    ? "1 line on a job whose quote has gone out stays as it is."
    : `${count} lines on jobs whose quote has gone out stay as they are.`;

/** What has been saved, and what became of the other lines. */
export function savedInWords({ saved, updated, failed }: SaveToProductResult): string {
  // Nothing saved gives an empty, falsy text, so the check below keeps a lone full stop from being
  // made of it.
  const things = saved.join(", ");
  return joined(
    [
      things && `${capitalised(things)}.`,
      updated > 0 && `${otherLines(updated)} took it too.`,
      failed.length > 0 && `${failed.map(({ name }) => name).join(", ")} couldn't be brought up to date.`,
      "Undo on the website takes it back.",
    ],
    " ",
  );
}
