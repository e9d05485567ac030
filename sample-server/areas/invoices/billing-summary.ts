/*
 * Reckons where one job stands with its money: what is quoted, billed, paid and left, what has
 * changed since the accepted quote, and which step comes next. The invoices:billing call gathers
 * the amounts, hands the quote to sinceQuote and passes a Standing to progressOf, which looks up
 * quotes, invoices and the draft again for itself. Sums stay in cents throughout and become
 * dollars only where they enter the answer. Nothing is written here.
 */
import type { BillingStep, BillingSummary, SinceQuote } from "../../../src/records/billing";
import { canBeOverdue } from "../../../src/records/status-words";
import type { invoicesCalls } from "../../../src/server-calls/invoices";
import { joined } from "../../../src/words/joined";
import { sum } from "../../../src/words/sum";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { addsGst, gstRate } from "../documents/settings";
import { entities } from "../entities/tables";
import { isFinished } from "../jobs/finished";
import { hasGoneAhead } from "../jobs/moving";
import { refuseUnlessPrices } from "../orgs/roles";
import { type Amounts, type Cents, sumOf, toDollars, totalOf } from "../pricing/cents";
import { amountsOf, beyond, changesBetween, jobLines, type PaperLine, priced } from "../pricing/papers";
import { quotesOf } from "../quotes/reads";
import type { StoredQuote } from "../quotes/rows";
import { draftOn, liveInvoicesOf, planFor, whatItBills } from "./drafts";
import { issuedOn, paidOf } from "./reads";

const inDollars = (amounts: Amounts) => ({ subtotal: toDollars(amounts.subtotal), total: toDollars(totalOf(amounts)) });
const NOTHING: Amounts = { subtotal: 0, gst: 0 };

export const billingCalls = {
  "invoices:billing": ({ projectId }, visit) => {
    // Stays first, since nearly everything below gives away prices.
    refuseUnlessPrices(visit);
    const lines = jobLines(projectId, visit);
    const rate = gstRate(visit);
    const quoted = amountsOf(priced(lines, rate));
    const issued = issuedOn(projectId, visit);
    const billed = sumOf(issued.map(amountsOf));
    const paid = sum(issued.map((invoice) => paidOf(invoice, visit)));
    // Can fall below zero, when the issued invoices come to more than the job's lines do now.
    const left = beyond(issued, lines, rate);
    const plan = planFor(projectId, visit);
    const draft = draftOn(projectId, visit);
    const accepted = quotesOf(projectId, visit).find(({ status }) => status === "accepted");
    // A quote accepted with 0 percent keeps its 0, because only a missing percentage falls back to
    // the plan.
    const percent = accepted?.depositPercent ?? plan.depositPercent;
    // Any invoice that isn't void takes the offer away, even a draft.
    const mayDeposit = percent > 0 && quoted.subtotal > 0 && !liveInvoicesOf(projectId, visit).length;
    const deposit = mayDeposit ? totalOf(amountsOf(whatItBills(projectId, "deposit", visit))) : undefined;
    const { parentId = "", stage } = visit.get(entities, projectId);
    const customer = visit.see(entities, parentId);
    // Of left and over, one at most has an amount: when the total left is -5000 cents, left shows
    // zeros and over shows 50 dollars. A lost job gets no progress.
    return {
      mayInvoice: Boolean(visit.role.owner || visit.role.admin),
      addsGst: addsGst(visit),
      draft: draft ? { _id: draft._id, reference: draft.reference } : undefined,
      deposit: deposit === undefined ? undefined : { percent, total: toDollars(deposit) },
      quoted: { subtotal: toDollars(quoted.subtotal) },
      left: inDollars(totalOf(left) > 0 ? left : NOTHING),
      billed: { total: toDollars(totalOf(billed)) },
      paid: toDollars(paid),
      over: totalOf(left) < 0 ? { total: toDollars(-totalOf(left)) } : undefined,
      plan: {
        label: joined([plan.depositPercent > 0 && `${plan.depositPercent}% deposit`, plan.terms], ", then "),
        depositFrom: plan.depositFrom,
        termsFrom: plan.termsFrom,
      },
      customer: customer ? { name: customer.name } : undefined,
      sinceQuote: accepted ? sinceQuote(accepted, lines, rate) : undefined,
      progress:
        stage === "lost"
          ? undefined
          : progressOf({ projectId, percent, left: totalOf(left), billed: totalOf(billed), paid }, visit),
    };
  },
} satisfies Partial<Answers<typeof invoicesCalls>>;

/**
 * Compares the quote as it was accepted with the job's lines as they are now. A changed line is
 * listed only if its total differs, so new wording alone doesn't show, and it goes by its present
 * name.
 */
function sinceQuote(quote: StoredQuote, lines: PaperLine[], rate: number): SinceQuote {
  const { added, removed, changed } = changesBetween(quote.lines, lines);
  const named = ({ description: name, total = 0 }: PaperLine) => ({ name, total: toDollars(total) });
  return {
    reference: quote.reference,
    total: toDollars(totalOf(amountsOf(quote))),
    acceptedAt: quote.acceptedAt,
    acceptedName: quote.acceptedName,
    difference: inDollars(beyond([quote], lines, rate)),
    added: added.map(named),
    removed: removed.map(named),
    changed: changed
      .filter(({ was, now }) => was.total !== now.total)
      .map(({ was, now }) => ({
        name: now.description,
        from: toDollars(was.total ?? 0),
        to: toDollars(now.total ?? 0),
      })),
  };
}

interface Standing {
  projectId: string;
  /** The deposit that the job asks for. */
  percent: number;
  left: Cents;
  /**
   * The total of the issued invoices. Drafts don't count.
   */
  billed: Cents;
  paid: Cents;
}

/** The way from the quote to the last payment, and what comes next on it. */
function progressOf({ projectId, percent, left, billed, paid }: Standing, visit: Visit): BillingSummary["progress"] {
  // Taken as the newest quote, so the order in which quotesOf lists them matters.
  const [latest] = quotesOf(projectId, visit);
  const issued = issuedOn(projectId, visit);
  const isAccepted = quotesOf(projectId, visit).some(({ status }) => status === "accepted");
  const hasDeposit = issued.some(({ kind }) => kind === "deposit");
  const hasFinal = issued.some(({ kind }) => kind === "final");
  // A deposit alone never gets here. If lines are added after the final invoice, left rises above
  // zero and the invoice step opens again, and the paid step with it.
  const isBilled = hasFinal && left <= 0;
  // Needs isBilled too, or a paid deposit would pass for a paid job.
  const isPaid = isBilled && paid >= billed;
  const job = visit.get(entities, projectId);
  const isMade = !canBeOverdue(job) || isFinished(job, visit);
  const drafted = draftOn(projectId, visit)?.kind;
  // A job that has gone ahead skips the quote step, unless the latest quote is still out with the
  // customer.
  const waitsForYes = !hasGoneAhead(job) || latest?.status === "sent";
  const steps = [
    {
      key: "quote",
      label: "Quote",
      // The customer hasn't said yes yet to what a newer quote adds.
      isDone: isBilled || (latest?.status !== "sent" && (isAccepted || issued.length > 0)),
      isSkipped: !waitsForYes,
      note: latest?.reference,
    },
    {
      key: "deposit",
      label: "Deposit",
      isDone: hasDeposit,
      // Once all is made, nobody asks for a part of it any more.
      isSkipped: !percent || hasFinal || drafted === "final" || (isMade && drafted !== "deposit"),
      note: percent ? `${percent}%` : "",
    },
    { key: "invoice", label: "Invoice", isDone: isBilled },
    { key: "paid", label: "Paid", isDone: isPaid },
  ];
  // The order of the steps decides what comes next. With an accepted quote, a 30 percent deposit,
  // no invoice yet and the job not made, the quote is done and the deposit comes next. When
  // nothing is found, all is paid.
  const next = steps.find(({ isDone, isSkipped }) => !isDone && !isSkipped);
  // With nothing left and nothing billed there is no amount to invoice, so the lines need prices
  // first.
  const ifPriced = (words: string) => (left || billed ? words : "Price the job's lines");
  // Its keys must match those of the steps, or the words for a step fall back to the ones for a
  // paid job.
  const NEXT: Record<string, string> = {
    quote: latest?.status === "sent" ? "The customer says yes to the quote" : "Send the quote",
    deposit: ifPriced("Issue the deposit invoice"),
    invoice: ifPriced(`Issue the final invoice${isMade || drafted === "final" ? "" : " once the job is done"}`),
    paid: "The customer pays what is owing",
  };
  return {
    steps: steps.map(({ key, label, isDone, isSkipped, note }): BillingStep => {
      // Done wins over skipped, and of the remaining steps only the next one is "now".
      const open = key === next?.key ? "now" : "todo";
      return { key, label, state: isDone ? "done" : isSkipped ? "skipped" : open, ...(note && { note }) };
    }),
    next: NEXT[next?.key ?? ""] ?? "Nothing: it's all paid",
  };
}
