import { textOf } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";

type Job = Pick<StoredEntity, "number" | "attributes">;

/** Quotes and invoices carry their job's number: "Q1042", and "Q1042-2" for the second one. */
function reference(letters: string, { number, attributes }: Job, taken: string[]): string {
  const first = `${letters}${number ?? textOf(attributes?.quote_number) ?? ""}`;
  let name = first;
  for (let count = 2; taken.includes(name); count += 1) name = `${first}-${count}`;
  return name;
}

export const quoteReference = (job: Job, taken: string[]): string => reference("Q", job, taken);
export const invoiceReference = (job: Job, taken: string[]): string => reference("JI", job, taken);
