/*
 * Works out what an invoice comes to, what is paid of it and what is owing, and shapes stored
 * invoices for the client. Rows hold cents and three statuses; balance, "paid" and days overdue
 * are derived at each reading, so they can't drift from the lines and payments. The calls that
 * issue, mail and take payments use the same helpers, which keeps their answers in line with what
 * is shown.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import type { Invoice } from "../../../src/records/invoices";
import { PAYMENT_METHODS, type Payment } from "../../../src/records/payments";
import type { invoicesCalls } from "../../../src/server-calls/invoices";
import { sum } from "../../../src/words/sum";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { pageLinks } from "../document-links/tables";
import { refuseUnlessPrices } from "../orgs/roles";
import { type Cents, toDollars, totalOf } from "../pricing/cents";
import { amountsOf } from "../pricing/papers";
import { asItWas } from "../undo";
import type { StoredInvoice, StoredPayment } from "./rows";
import { invoices, payments } from "./tables";

/**
 * The sums need nothing but list, so whatever offers it will do as a reader.
 */
type Reader = Pick<Visit, "list">;

const KIND_WORDS = { deposit: "Deposit", final: "Final invoice" };

/** Those that count: neither drafts nor cancelled. */
export const issuedOn = (projectId: string, { list }: Reader): StoredInvoice[] =>
  list(invoices, { projectId, status: "open" });

/**
 * In cents, and whatever the invoice's status. Only owingOf looks at that.
 */
export const paidOf = ({ _id }: StoredInvoice, { list }: Reader): Cents =>
  sum(list(payments, { invoiceId: _id }).map(({ amount }) => amount));

/** Looks at the records as an invoice has them: as they were when it was issued. Until then it follows its job. */
export const asIssued = <T>(invoice: StoredInvoice | undefined, visit: Visit, look: () => T): T =>
  invoice?.issuedAt && invoice.status !== "draft" ? asItWas(invoice.issuedAt, visit, look) : look();

/** What is still to pay; never less than nothing. */
export const owingOf = (invoice: StoredInvoice, reader: Reader): Cents =>
  invoice.status === "open" ? Math.max(0, totalOf(amountsOf(invoice)) - paidOf(invoice, reader)) : 0;

/**
 * The invoice's id is dropped because a payment is sent inside its invoice.
 */
const asPayment = ({ invoiceId: _invoice, amount, method, ...payment }: StoredPayment): Payment => ({
  ...payment,
  amount: toDollars(amount),
  methodLabel: PAYMENT_METHODS[method],
});

function asSent(invoice: StoredInvoice, visit: Visit): Invoice {
  const { projectId: _job, lines, gst, was, status, ...kept } = invoice;
  const received = visit.list(payments, { invoiceId: invoice._id });
  const owing = owingOf(invoice, visit);
  // An open invoice that comes to nothing counts as paid at once, without a payment; its paidAt is
  // then undefined.
  const isPaid = status === "open" && owing === 0;
  // An invoice without a page link gives undefined for both, and link is then left undefined
  // below, which differs from a link with 0 views.
  const { views, lastSeenAt } = visit.see(pageLinks, invoice._id) ?? {};
  // The kept fields go first and the derived ones after them. Overdue days are calendar days: due
  // on the 10th and read on the 13th gives 3, while one not yet due would give a negative number
  // and is held at 0. With nothing owing it is 0 too.
  return {
    ...kept,
    kindLabel: KIND_WORDS[invoice.kind],
    status: isPaid ? "paid" : status,
    wasTotal: was === undefined ? undefined : toDollars(was),
    total: toDollars(totalOf(amountsOf(invoice))),
    gst: toDollars(gst),
    amountPaid: toDollars(paidOf(invoice, visit)),
    outstanding: toDollars(owing),
    overdueDays: owing && invoice.dueAt ? Math.max(0, differenceInCalendarDays(visit.now, invoice.dueAt)) : 0,
    paidAt: isPaid ? received.at(-1)?.paidAt : undefined,
    customerPage: {
      inXero: Boolean(invoice.madeInXero),
      link: views === undefined ? undefined : { views, lastSeenAt },
    },
    lines: lines.map(({ description, quantity, total = 0 }) => ({
      description,
      quantity,
      totalExTax: toDollars(total),
    })),
    payments: received.map(asPayment),
  };
}

export const invoiceReads = {
  "invoices:forProject": ({ projectId }, visit) => {
    // Stands before the list is read, so someone who may not see prices gets a refusal rather than
    // an empty list.
    refuseUnlessPrices(visit);
    return visit
      .list(invoices, { projectId })
      .reverse()
      .map((invoice) => asSent(invoice, visit));
  },
} satisfies Partial<Answers<typeof invoicesCalls>>;
