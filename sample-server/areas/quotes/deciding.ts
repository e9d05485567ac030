/*
 * Records a customer's answer to a quote that was sent. Both calls pass through `openQuote` first,
 * write their changes inside one `visit.change`, and then pass the answer to `tellAnswer`. A yes
 * also sets the job going and may draft a deposit invoice.
 */
import type { quotesCalls } from "../../../src/server-calls/quotes";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { addDraft, liveInvoicesOf } from "../invoices/drafts";
import { hasGoneAhead, moveJob } from "../jobs/moving";
import { tellAnswer } from "../notifications/customer-answers";
import { refuseUnlessPrices } from "../orgs/roles";
import { toDollars, totalOf } from "../pricing/cents";
import { amountsOf } from "../pricing/papers";
import type { StoredQuote } from "./rows";
import { quotes } from "./tables";

/**
 * Gives the quote only to a role that sees prices, and only while its status is `sent`. A second
 * answer to the same quote is therefore refused with 422.
 */
function openQuote(quoteId: string, visit: Visit): StoredQuote {
  refuseUnlessPrices(visit);
  const quote = visit.get(quotes, quoteId);
  if (quote.status !== "sent") throw new Refusal(422, `${quote.reference} isn't waiting to hear any more.`);
  return quote;
}

/** The customer's yes or no, as the office has heard it. */
export const decidingCalls = {
  "quotes:accept": ({ quoteId, name, po }, visit) => {
    const { projectId, reference, depositPercent = 0 } = openQuote(quoteId, visit);
    const about = { entityId: projectId, summary: `Marked ${reference} as accepted`, kind: "money" } as const;
    const accepted = visit.change(about, (records) => {
      // Leaves the job with one accepted quote. This must run before the patch below, or the quote
      // being accepted would be superseded too.
      for (const { _id, status } of records.list(quotes, { projectId }))
        if (status === "accepted") records.patch(quotes, _id, { status: "superseded" });
      const answer = { status: "accepted", acceptedAt: visit.now, acceptedName: name, acceptedPo: po } as const;
      records.patch(quotes, quoteId, answer);
      startWork(projectId, po, visit, records);
      // No deposit is drafted when the quote asks for none or the job already has a live invoice,
      // so a later accepted quote doesn't bill a second one.
      if (!depositPercent || liveInvoicesOf(projectId, records).length) return { reference };
      const deposit = addDraft(projectId, "deposit", visit, records);
      return { reference, deposit: { total: toDollars(totalOf(amountsOf(deposit))) } };
    });
    tellAnswer(projectId, "quote.accepted", `accepted ${reference}`, visit);
    return accepted;
  },

  "quotes:decline": ({ quoteId, reason }, visit) => {
    const { projectId, reference } = openQuote(quoteId, visit);
    const about = { entityId: projectId, summary: `Marked ${reference} as turned down`, kind: "money" } as const;
    visit.change(about, ({ patch }) => patch(quotes, quoteId, { status: "declined", declineReason: reason }));
    tellAnswer(projectId, "quote.declined", `turned down ${reference}`, visit);
  },
} satisfies Partial<Answers<typeof quotesCalls>>;

/**
 * An order number given with the answer is added to the job's other attributes; without one, a
 * number already there stays. The job moves to `in_progress` only if it hasn't gone ahead yet, so
 * that accepting another quote doesn't pull it back.
 */
function startWork(jobId: string, po: string | undefined, visit: Visit, records: Writer): void {
  const job = records.get(entities, jobId);
  const attributes = { ...job.attributes, ...(po && { customer_po: po }) };
  records.patch(entities, jobId, { attributes, changedAt: visit.now });
  if (!hasGoneAhead(job)) moveJob(jobId, "in_progress", visit, records);
}
