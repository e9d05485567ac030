import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { invoices } from "../invoices/tables";
import { deletedJobs } from "../jobs/tables";
import { org } from "../orgs/tables";
import { quotes } from "../quotes/tables";
import { invoiceReference, quoteReference } from "./references";
import { numberings } from "./tables";

type Reader = Pick<Visit, "list">;

export const hasOwnQuoteNumbers = ({ list }: Reader): boolean =>
  list(org).some(({ settings }) => settings?.numbering?.quotes === "own");

/** The first number from a place on that isn't taken. */
function firstFree(letters: string, from: number, references: string[]): number {
  const taken = new Set(references);
  let next = from;
  while (taken.has(`${letters}${next}`)) next += 1;
  return next;
}

const chosen = ({ list }: Reader) => list(numberings)[0];

/** Those in Deleted jobs keep their numbers, as they may come back. */
const everyJob = ({ list }: Reader): StoredEntity[] => [
  ...list(entities, { kind: "project" }),
  ...list(deletedJobs).flatMap(({ jobId, records }) => records.filter(({ _id }) => _id === jobId)),
];

/** A job has its quote's number before there is a quote. What is kept for `itself` is free to it. */
const quoteReferences = (reader: Reader, itself?: string): string[] => [
  ...reader.list(quotes).map(({ reference }) => reference),
  ...everyJob(reader).flatMap(({ _id, attributes }) => (_id === itself ? [] : `Q${Number(attributes?.quote_number)}`)),
];

const invoiceReferences = ({ list }: Reader): string[] => list(invoices).map(({ reference }) => reference);

export const nextQuoteNumber = (reader: Reader): number =>
  firstFree("Q", chosen(reader)?.nextQuote ?? 1, quoteReferences(reader));

export const nextInvoiceNumber = (reader: Reader): number =>
  firstFree("INV-", chosen(reader)?.nextInvoice ?? 1, invoiceReferences(reader));

export const lastJobNumber = (reader: Reader): number =>
  Math.max(0, ...everyJob(reader).map(({ number = 0 }) => number));

export const nextJobNumber = (reader: Reader): number =>
  Math.max(chosen(reader)?.nextJob ?? 0, lastJobNumber(reader) + 1);

/** What a new quote of a job is called. Another job's quote may have the number that this job has. */
export const newQuoteReference = (job: StoredEntity, reader: Reader): string =>
  hasOwnQuoteNumbers(reader) && !job.attributes?.quote_number
    ? `Q${nextQuoteNumber(reader)}`
    : quoteReference(job, quoteReferences(reader, job._id));

export const newInvoiceReference = (job: StoredEntity, reader: Reader): string =>
  chosen(reader)?.invoices === "own"
    ? `INV-${nextInvoiceNumber(reader)}`
    : invoiceReference(job, invoiceReferences(reader));
