import type { PricedPaper } from "../../../src/records/document-settings";
import { jobCode } from "../../../src/records/status-words";
import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/refusal";
import { type PaperRow, paperPdf } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { whatItBills } from "../invoices/drafts";
import { asIssued } from "../invoices/reads";
import { invoices } from "../invoices/tables";
import { activeLinesOf } from "../lines/job-lines";
import { printed } from "../paper/printed";
import { layouts } from "../paper/tables";
import { type Cents, toDollars, totalOf } from "../pricing/cents";
import { amountsOf, jobLines, type PricedLines, priced } from "../pricing/papers";
import { quotes } from "../quotes/tables";
import { asItWas } from "../undo";
import { aboutJob, howToPay } from "./paper-words";
import { gstRate } from "./settings";

/** What a paper says: its heading, and its rows. */
type Paper = [title: string, rows: PaperRow[]];
type Draw = (job: StoredEntity, visit: Visit, query: URLSearchParams) => Paper;

const gone = () => new Refusal(404, "It isn't on this job any more.");

const inWords = (amount: Cents): string =>
  toDollars(amount).toLocaleString("en-AU", { style: "currency", currency: "AUD" });

/** The lines of a quote or invoice with what they come to. */
function pricedRows(jobId: string, kind: PricedPaper, paper: PricedLines, visit: Visit): PaperRow[] {
  const amounts = amountsOf(paper);
  const lines = paper.lines.map(({ description, quantity = 1, total }): PaperRow => {
    const words = quantity === 1 ? description : `${quantity} x ${description}`;
    return [words, total === undefined ? "to be priced" : inWords(total)];
  });
  const totals: PaperRow[] = amounts.gst
    ? [
        ["Subtotal (ex GST)", inWords(amounts.subtotal)],
        ["GST", inWords(amounts.gst)],
        ["Total (inc GST)", inWords(totalOf(amounts))],
      ]
    : [["Total", inWords(totalOf(amounts))]];
  return [...aboutJob(visit.get(entities, jobId), kind, visit), [""], ...lines, [""], ...totals];
}

function drawQuote(job: StoredEntity, visit: Visit, query: URLSearchParams): Paper {
  const id = query.get("quote");
  const quote = id ? visit.see(quotes, id) : undefined;
  if (id && quote?.projectId !== job._id) throw gone();
  if (quote)
    return [`Quote ${quote.reference}`, asItWas(quote.sentAt, visit, () => pricedRows(job._id, "quote", quote, visit))];
  const now = priced(jobLines(job._id, visit), gstRate(visit));
  return [`Quote for ${jobCode(codeParts(job))}`, pricedRows(job._id, "quote", now, visit)];
}

function drawInvoice(job: StoredEntity, visit: Visit, query: URLSearchParams): Paper {
  const id = query.get("invoice");
  const all = visit.list(invoices, { projectId: job._id });
  const invoice = id ? all.find(({ _id }) => _id === id) : all.findLast(({ status }) => status !== "void");
  if (id && !invoice) throw gone();
  // Before there is one, it shows what would be billed now.
  const paper = invoice ?? whatItBills(job._id, "final", visit);
  const title = paper.gst ? "Tax invoice" : "Invoice";
  const name = invoice ? `${title} ${invoice.reference}` : title;
  const rows = () => [
    ...pricedRows(job._id, "invoice", paper, visit),
    ...(invoice ? [[""] as const, ...howToPay(invoice, visit)] : []),
  ];
  return [invoice && invoice.status !== "draft" ? name : `Draft of ${name}`, asIssued(invoice, visit, rows)];
}

/** What is on the job, for those who make it. */
const plainRows = (job: StoredEntity, visit: Visit): PaperRow[] => [
  [job.name],
  [""],
  ...activeLinesOf(job._id, visit).map(({ name, attributes }): PaperRow => [`${attributes?.quantity ?? 1} x ${name}`]),
];

const unpriced =
  (title: string): Draw =>
  (job, visit) => [`${title} ${jobCode(codeParts(job))}`, plainRows(job, visit)];

const PRICED = new Map<string, Draw>([
  ["quote", drawQuote],
  ["invoice", drawInvoice],
]);
const PLAIN = new Map<string, Draw>([
  ["job_sheet", unpriced("Job sheet")],
  ["packing_list", unpriced("Packing list")],
]);

/** The layout that a paper prints on: the one asked for, or else the one in use. */
const layoutOf = (kind: string, { list, see }: Visit, query: URLSearchParams) =>
  see(layouts, query.get("template") ?? kind) ?? list(layouts).find((one) => one.kind === kind && one.inUse);

/** A job's papers as PDFs. */
export const jobPapers: Addresses = {
  "GET /api/jobs/:job/pdf/:kind": (visit, request, jobId = "", kind = "") => {
    const job = visit.see(entities, jobId);
    const { searchParams } = new URL(request.url);
    const layout = PRICED.has(kind) ? undefined : layoutOf(kind, visit, searchParams);
    const draw: Draw | undefined = layout
      ? (of) => printed(layout.html, of, visit)
      : (PRICED.get(kind) ?? PLAIN.get(kind));
    if (!job || !draw) throw new Refusal(404, "This job isn't here any more.");
    if (PRICED.has(kind) && !visit.role.prices) throw new Refusal(403, "Ask the office for this one.");
    const pdf = paperPdf(...draw(job, visit, searchParams));
    return new Response(pdf, { headers: { "content-type": "application/pdf" } });
  },
};
