/*
 * Sends a job's quote, with or without an e-mail, and answers what the app asks beforehand.
 * `nextQuote` decides between sending the latest quote again and making a new one, and both the
 * preview and `markSent` go by it. `markSent` then saves the quote and updates the job in one
 * change. Both ways of sending check prices and unpriced lines before anything is written.
 */
import { addDays } from "date-fns/addDays";
import type { QuoteSent } from "../../../src/records/quotes";
import type { quotesCalls } from "../../../src/server-calls/quotes";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { pdfName, previewMail, sendPaperMail } from "../documents/paper-mail";
import { gstRate } from "../documents/settings";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { planOf } from "../invoices/plan";
import { datesOf } from "../job-dates/dates-of-jobs";
import { moveJob } from "../jobs/moving";
import { newQuoteReference } from "../numbers/next";
import { refuseUnlessPrices } from "../orgs/roles";
import { toDollars, totalOf } from "../pricing/cents";
import { amountsOf, isUnpriced, jobLines, priced } from "../pricing/papers";
import { changesSince, quotesOf } from "./reads";
import type { StoredQuote } from "./rows";
import { DAYS_VALID } from "./sample";
import { quotes } from "./tables";

/**
 * The stages from which sending moves a job on; a job in another stage keeps its own.
 */
const BEFORE_SENDING = ["enquiry", "quoting"];

const customerOf = ({ parentId = "" }: StoredEntity, { see }: Visit) => see(entities, parentId);

/** Refuses what would go out with lines for nothing. */
export function refuseUnpriced(jobId: string, visit: Visit, isOk = false): void {
  // Two unpriced lines refuse with 422 unless the caller has said that it is fine.
  const count = jobLines(jobId, visit).filter(isUnpriced).length;
  if (count && !isOk) throw new Refusal(422, `${counted(count, "line")} ${count === 1 ? "has" : "have"} no price yet.`);
}

/** The quote that goes out now: the latest as it was made, or a new one when the job has changed since. */
export function nextQuote(
  job: StoredEntity,
  visit: Visit,
): { quote: Omit<StoredQuote, "_id"> & { _id?: string }; again: boolean } {
  const [latest] = quotesOf(job._id, visit);
  // Applies to a quote that goes again too, so its `DAYS_VALID` days start over from now.
  const renewed = { sentAt: visit.now, validUntil: addDays(visit.now, DAYS_VALID).getTime() };
  // A declined quote isn't reused even when the job is unchanged: the customer gets a new one
  // under a new reference.
  if (latest && latest.status !== "declined" && !changesSince(latest, visit)) {
    const again = latest.status !== "draft";
    // A draft becomes `sent` and counts as a first sending. An accepted quote that goes again
    // stays accepted, so sending a copy doesn't undo the customer's yes.
    return { quote: { ...latest, ...renewed, status: again ? latest.status : "sent" }, again };
  }
  const { depositPercent, terms } = planOf(job, customerOf(job, visit));
  // Without an `_id`, which is how `markSent` tells a new quote from one already stored.
  const quote = {
    projectId: job._id,
    reference: newQuoteReference(job, visit),
    status: "sent" as const,
    ...priced(jobLines(job._id, visit), gstRate(visit)),
    ...renewed,
    depositPercent,
    termsLabel: terms,
  };
  return { quote, again: false };
}

/** Marks the quote as sent, and moves a job that was being quoted to Quote sent. */
function markSent(job: StoredEntity, visit: Visit, sentTo?: string): QuoteSent {
  const { quote, again } = nextQuote(job, visit);
  const about = { entityId: job._id, summary: `Sent quote ${quote.reference}`, kind: "money" } as const;
  const kept = visit.change(about, (records) => {
    const { _id, ...members } = { ...quote, ...(sentTo && { sentTo }) };
    // Must come before the new quote is added, as that one is `sent` as well and would be
    // superseded with the rest.
    if (!_id) replaceOpen(job._id, records);
    moveToSent(job, visit, records);
    return _id ? records.patch(quotes, _id, members) : records.add(quotes, members);
  });
  return {
    quoteId: kept._id,
    reference: kept.reference,
    total: toDollars(totalOf(amountsOf(kept))),
    validUntil: kept.validUntil,
    again,
  };
}

/** Those that still waited on the customer. */
function replaceOpen(projectId: string, { list, patch }: Writer): void {
  // Accepted and declined quotes keep their status, since the customer has answered them.
  for (const { _id, status } of list(quotes, { projectId }))
    if (status === "sent" || status === "draft") patch(quotes, _id, { status: "superseded" });
}

function moveToSent({ _id, stage = "enquiry" }: StoredEntity, visit: Visit, records: Writer): void {
  // Attributes are read through `records` and spread, so the others on the job are kept beside the
  // new time.
  const attributes = { ...records.get(entities, _id).attributes, quote_sent_at: visit.now };
  records.patch(entities, _id, { attributes, changedAt: visit.now });
  if (BEFORE_SENDING.includes(stage)) moveJob(_id, "quote_sent", visit, records);
}

export const sendingCalls = {
  "quotes:checks": ({ jobId }, visit) => {
    const job = visit.get(entities, jobId);
    // These only advise: nothing in the sending calls waits for them. A check that doesn't apply
    // yields a falsy value, which is dropped below.
    const checks = [
      !job.parentId && "No customer is on the job yet.",
      !datesOf(job, visit).length && "The job has no date yet.",
      job.stage === "in_progress" && !job.attributes?.customer_po && "The work has begun without an order number.",
    ];
    return { checks: checks.flatMap((say) => (say ? [{ say }] : [])) };
  },

  "quotes:emailPreview": ({ jobId }, visit) => {
    refuseUnlessPrices(visit);
    const job = visit.get(entities, jobId);
    const customer = customerOf(job, visit);
    // Taken from the same choice that `markSent` makes, so the preview shows the old reference for
    // an unchanged job and a new one otherwise.
    const { reference } = nextQuote(job, visit).quote;
    const paper = {
      subject: `Quote ${reference}: ${job.name}`,
      words: `Please find our quote ${reference} for ${job.name} attached.`,
      attachment: pdfName(customer, reference),
    };
    return previewMail(job, customer, paper, visit);
  },

  "quotes:send": ({ projectId, unpricedOk }, visit) => {
    refuseUnlessPrices(visit);
    refuseUnpriced(projectId, visit, unpricedOk);
    return markSent(visit.get(entities, projectId), visit);
  },

  "quotes:sendEmail": ({ jobId, unpricedOk, ...mail }, visit) => {
    refuseUnlessPrices(visit);
    refuseUnpriced(jobId, visit, unpricedOk);
    const job = visit.get(entities, jobId);
    // The quote is marked before the mail goes because the attachment needs its id and reference.
    const { quoteId, reference } = markSent(job, visit, mail.to.join(", "));
    const attachment = { name: pdfName(customerOf(job, visit), reference), driveFileId: quoteId };
    const { from, replied } = sendPaperMail(job, { ...mail, attachment }, visit);
    // True only when a reply was asked for and the mail didn't go as one.
    const replyMissed = Boolean(mail.replyToMessageId) && !replied;
    return { reference, to: mail.to, cc: mail.cc, from, replied, replyMissed };
  },
} satisfies Partial<Answers<typeof quotesCalls>>;
