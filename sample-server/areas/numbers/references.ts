import { textOf } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";

type Job = Pick<StoredEntity, "number" | "attributes">;

/** "Q1042", and "Q1042-2" for the second one of a job. */
function reference(letters: string, number: number | string = "", taken: string[]): string {
  const first = `${letters}${number}`;
  let name = first;
  for (let count = 2; taken.includes(name); count += 1) name = `${first}-${count}`;
  return name;
}

/** Quotes carry the quote number that their job has, else its own, and invoices the job's. */
export const quoteReference = ({ number, attributes }: Job, taken: string[]): string =>
  reference("Q", textOf(attributes?.quote_number) ?? number, taken);
export const invoiceReference = ({ number, attributes }: Job, taken: string[]): string =>
  reference("JI", number ?? textOf(attributes?.quote_number), taken);
