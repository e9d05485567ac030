/*
 * Turns a quote or an invoice into a Paper: a title and the rows under it. One way in takes the id
 * of a quote or invoice, the others take a job and show what stands for it now. They share
 * pricedRows, which puts the facts of the job, the lines and the totals under one another. Sent
 * quotes and issued invoices pass through asItWas and asIssued, which are handed the drawing as a
 * function.
 */
import type { PricedPaper } from "../../../src/records/document-settings";
import { lineCode } from "../../../src/records/lines";
import { joined } from "../../../src/words/joined";
import type { Paper, PaperRow } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { liveInvoicesOf, whatItBills } from "../invoices/drafts";
import { asIssued, owingOf, paidOf } from "../invoices/reads";
import type { StoredInvoice } from "../invoices/rows";
import { invoices } from "../invoices/tables";
import { type Cents, toDollars, totalOf } from "../pricing/cents";
import { amountsOf, type PricedLines } from "../pricing/papers";
import type { StoredQuote } from "../quotes/rows";
import { nextQuote } from "../quotes/sending";
import { quotes } from "../quotes/tables";
import { asItWas } from "../undo";
import { aboutJob, howToPay, whatItAsks } from "./paper-words";

/**
 * Amounts are held in cents and become dollars only for print: 123450 reads "$1,234.50".
 */
const inWords = (amount: Cents): string =>
  toDollars(amount).toLocaleString("en-AU", { style: "currency", currency: "AUD" });

/** What the job says of itself, and the lines with what they come to. */
function pricedRows(jobId: string, kind: PricedPaper, paper: PricedLines, visit: Visit): PaperRow[] {
  const amounts = amountsOf(paper);
  const lines = paper.lines.map(({ lineId = "", description, quantity = 1, total }): PaperRow => {
    // Codes stand on quotes only; on an invoice this is false and the line begins with its words.
    const code = kind === "quote" && lineCode(visit.see(entities, lineId)?.attributes);
    // Three flags read "3 x Flag", a single one just "Flag".
    const words = quantity === 1 ? description : `${quantity} x ${description}`;
    // Only a missing total reads "to be priced". A total of 0 is a price and prints as $0.00.
    return [joined([code, words], ": "), total === undefined ? "to be priced" : inWords(total)];
  });
  // A GST of 0 counts as none, and the paper then has one total row instead of three.
  const totals: PaperRow[] = amounts.gst
    ? [
        ["Subtotal (ex GST)", inWords(amounts.subtotal)],
        ["GST", inWords(amounts.gst)],
        ["Total (inc GST)", inWords(totalOf(amounts))],
      ]
    : [["Total", inWords(totalOf(amounts))]];
  return [...aboutJob(visit.get(entities, jobId), kind, visit), [""], ...lines, [""], ...totals];
}

/**
 * The title goes by the GST on the paper itself, not by what the settings say today.
 */
const titleOf = ({ gst }: PricedLines) => (gst ? "Tax invoice" : "Invoice");

/** What has come in for an invoice, also since it was issued, and what is left. */
function paymentRows(invoice: StoredInvoice, visit: Visit): PaperRow[] {
  // Where nothing has been paid, both rows are left out, and the total above is what there is to
  // pay.
  const paid = paidOf(invoice, visit);
  if (!paid) return [];
  return [
    ["Paid", inWords(paid)],
    ["Still to pay", inWords(owingOf(invoice, visit))],
  ];
}

/**
 * Each text brings its own space at the end, because the title is set straight behind it, as in
 * "Draft of Tax invoice".
 */
const STANDING = { draft: "Draft of ", open: "", void: "Cancelled: " };

function invoicePaper(invoice: StoredInvoice, visit: Visit): Paper {
  const title = `${STANDING[invoice.status]}${titleOf(invoice)} ${invoice.reference}`;
  // Payments and ways to pay are added outside asIssued, so money that came in later still shows
  // on an issued invoice.
  const rows = asIssued(invoice, visit, () => pricedRows(invoice.projectId, "invoice", invoice, visit));
  return [title, [...rows, ...paymentRows(invoice, visit), [""], ...howToPay(invoice, visit)]];
}

function quotePaper(quote: Omit<StoredQuote, "_id">, visit: Visit): Paper {
  const rows = pricedRows(quote.projectId, "quote", quote, visit);
  return [`Quote ${quote.reference}`, [...rows, [""], ...whatItAsks(quote)]];
}

/** A quote as it was made or sent, or an invoice, by its id. */
export function pricedPaper(id: string, visit: Visit): Paper | undefined {
  // The id doesn't tell which of the two it belongs to, so both tables are asked.
  const [quote, invoice] = [visit.see(quotes, id), visit.see(invoices, id)];
  if (invoice) return invoicePaper(invoice, visit);
  if (!quote) return undefined;
  return asItWas(quote.sentAt, visit, () => quotePaper(quote, visit));
}

/** The quote that would go out now. */
export const quoteNow = (job: StoredEntity, visit: Visit): Paper => quotePaper(nextQuote(job, visit).quote, visit);

/** A job's latest invoice. Before there is one, it shows what would be billed now. */
export function latestInvoice({ _id }: StoredEntity, visit: Visit): Paper {
  const latest = liveInvoicesOf(_id, visit).at(-1);
  if (latest) return invoicePaper(latest, visit);
  // With no invoice to refer to, the title has no reference, and neither payments nor ways to pay
  // follow the totals.
  const now = whatItBills(_id, "final", visit);
  return [`Draft of ${titleOf(now)}`, pricedRows(_id, "invoice", now, visit)];
}
