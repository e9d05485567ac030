/*
 * Makes the invoices and payments of the sample business from its quoted jobs. Each job has a list
 * of stories, its own or the usual one for its stage, and invoicesOf turns them into rows in
 * order, the oldest first. That order matters: references and what a final invoice still bills
 * depend on the invoices made before. Lines, totals and due dates come from the same functions the
 * server uses, so the sample obeys its rules.
 */
import { type Business, once } from "../../engine/business";
import { invoiceReference } from "../numbers/references";
import { share, totalOf } from "../pricing/cents";
import { amountsOf } from "../pricing/papers";
import { overFor, quotedJobs, type SampleQuotes } from "../quotes/sample";
import { DAYS_LINKED } from "../xero/tables";
import { dueOn } from "./plan";
import type { StoredInvoice, StoredPayment } from "./rows";
import { depositLines, finalLines } from "./what-it-bills";

/**
 * A rate, not a percentage: a tenth on top of the lines.
 */
const GST = 0.1;

/** One invoice of a job: how many days ago it was issued, and how much of it is paid. */
interface Story {
  kind: StoredInvoice["kind"];
  /** Left out for a draft. */
  ago?: number;
  /** 1 is all of it. */
  paid?: number;
  /**
   * Laid over the finished invoice, so it can replace anything worked out for it, such as the
   * status or the state in Xero. The same goes for payment below.
   */
  more?: Partial<StoredInvoice>;
  payment?: Partial<StoredPayment>;
}

/**
 * The ago has no default, so a draft has to say undefined outright, as job-1049 does.
 */
const deposit = (ago: number | undefined, paid = 0, more?: Partial<StoredInvoice>): Story => ({
  kind: "deposit",
  ago,
  paid,
  more,
});

/**
 * What an issued invoice gets when it is no older than DAYS_LINKED and its story says nothing
 * else.
 */
const IN_XERO: StoredInvoice["xero"] = {
  state: "synced",
  status: "AUTHORISED",
  url: "https://xero.example/invoices/view",
};

/** What is billed and paid of a job, by its stage. */
const USUAL: Record<string, Story[]> = {
  in_progress: [deposit(19, 1)],
  to_invoice: [deposit(38, 1)],
  invoiced: [deposit(58, 1), { kind: "final", ago: 9 }],
  paid: [deposit(88, 1), { kind: "final", ago: 50, paid: 1 }],
};

/** The jobs whose invoices are out of the ordinary, the oldest invoice first. */
const STORIES: Record<string, Story[]> = {
  "job-1043": [deposit(20)],
  "job-1044": [],
  "job-1049": [deposit(undefined)],
  "job-1051": [deposit(2, 0, { xero: { state: "waiting" } })],
  "job-1053": [deposit(19, 0.4, { xero: { state: "failed", error: "The contact has no email address." } })],
  "job-1030": [deposit(38, 1), { kind: "final" }],
  "job-1031": [
    deposit(38, 1),
    { kind: "final", more: { reopened: true, was: 412_050, xero: { ...IN_XERO, state: "waiting" } } },
  ],
  "job-1024": [deposit(58, 1), { kind: "final", ago: 18, more: { xero: { state: "synced", status: "DRAFT" } } }],
  "job-1025": [
    deposit(58, 1),
    { kind: "final", ago: 21, paid: 1 / 3, payment: { note: "The rest comes with the next pay run" } },
  ],
  "job-1026": [{ kind: "final", ago: 6, more: { madeInXero: true } }],
  "job-1010": [
    {
      kind: "final",
      ago: 46,
      more: { status: "void", voidReason: "Made out to the wrong company", xero: { ...IN_XERO, status: "VOIDED" } },
    },
    {
      kind: "final",
      ago: 45,
      paid: 1,
      payment: { source: "xero", method: "other", reference: undefined },
    },
  ],
  "job-1012": [
    deposit(80, 1),
    { kind: "final", ago: 55, paid: 1, payment: { syncError: "The month is closed in Xero." } },
  ],
};

/**
 * An invoice stays with its payments here because their amounts are shares of its total.
 */
interface Billed {
  invoice: StoredInvoice;
  payments: StoredPayment[];
}

/**
 * Both exports at the end draw on this one list, so each payment's invoiceId is that of an invoice
 * in it.
 */
const billed = once((business): Billed[] => quotedJobs(business).flatMap((quoted) => invoicesOf(business, quoted)));

function invoicesOf({ at }: Business, { job, lines, plan, quotes }: SampleQuotes): Billed[] {
  const accepted = quotes.find(({ status }) => status === "accepted");
  // A job's own stories replace the usual ones, even when the list is empty: job-1044 gets no
  // invoice at all. Deposits are dropped where the plan asks for none.
  const stories = (STORIES[job.id] ?? USUAL[job.stage] ?? []).filter(
    ({ kind }) => kind === "final" || plan.depositPercent > 0,
  );
  const all: Billed[] = [];
  for (const { kind, paid = 0, more, payment, ...story } of stories) {
    // Jobs with a value from overFor have their invoices set back by that many days more. A draft
    // has no age and stays undefined.
    const ago = story.ago === undefined ? undefined : story.ago + overFor(job);
    const others = all.map(({ invoice }) => invoice);
    // Only open invoices are handed to the final one's lines. In job-1010 the first final invoice
    // is void, so the second is billed without it, though its reference still takes the first into
    // account.
    const counting = others.filter(({ status }) => status === "open");
    const issuedAt = ago === undefined ? undefined : at(-ago, "15:45");
    // Numbered by place within the job: the second invoice of job-1010 is invoice-1010-2.
    const _id = `${job.id.replace("job", "invoice")}-${all.length + 1}`;
    // A deposit is based on the accepted quote's lines, or the job's own if none was accepted; a
    // final invoice is based on the job's lines. More is spread last and overrides all of it, as
    // "void" does the "open" in job-1010.
    const invoice: StoredInvoice = {
      _id,
      projectId: job.id,
      reference: invoiceReference(
        job,
        others.map(({ reference }) => reference),
      ),
      kind,
      status: issuedAt ? "open" : "draft",
      ...(kind === "deposit"
        ? depositLines(accepted?.lines ?? lines, accepted?.reference, plan.depositPercent, GST)
        : finalLines(lines, GST, counting)),
      termsLabel: plan.terms,
      customerPo: job.attributes?.customer_po,
      issuedAt,
      dueAt: issuedAt && dueOn(plan.terms, issuedAt),
      xero: ago === undefined ? undefined : ago > DAYS_LINKED ? { state: "before" } : IN_XERO,
      ...more,
    };
    // A share of 0 gives no payment row. Otherwise the money comes 8 days after issue, but not
    // later than today: issued 45 days ago, it is paid at day -37; issued 2 days ago, at day 0.
    // The payment of invoice-1010-2 gets the id payment-1010-2.
    const payments: StoredPayment[] = paid
      ? [
          {
            _id: `${_id.replace("invoice", "payment")}`,
            invoiceId: _id,
            amount: share(totalOf(amountsOf(invoice)), paid),
            paidAt: at(Math.min(0, 8 - (ago ?? 0)), "12:00"),
            method: "bank",
            reference: `REM ${job.number}`,
            ...payment,
          },
        ]
      : [];
    all.push({ invoice, payments });
  }
  return all;
}

export const sampleInvoices = (business: Business): StoredInvoice[] => billed(business).map(({ invoice }) => invoice);
export const samplePayments = (business: Business): StoredPayment[] =>
  billed(business).flatMap(({ payments }) => payments);
