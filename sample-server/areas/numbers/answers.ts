/*
 * Finds a job by what somebody types or scans, shows which numbers come next, and lets managers
 * choose them. The counting itself is done in `next`; here the choices are checked and stored.
 * Whether quotes have their own numbers is kept in the organisation's settings, the rest in the
 * one record of `numberings`.
 */
import type { numbersCalls } from "../../../src/server-calls/numbers";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import { withoutLetters } from "../entities/jobs";
import { entities } from "../entities/tables";
import { managersOnly } from "../orgs/roles";
import { org } from "../orgs/tables";
import { hasOwnQuoteNumbers, lastJobNumber, nextInvoiceNumber, nextJobNumber, nextQuoteNumber } from "./next";
import { NUMBERING, numberings } from "./tables";

/**
 * "jp 1049" and "JP-1049" both become "JP1049".
 */
const comparable = (text: string) => text.replace(/[\s#-]/g, "").toUpperCase();

export const numbersAnswers: Answers<typeof numbersCalls> = {
  "numbers:find": ({ text }, { list }) => {
    const jobs = list(entities, { kind: "project" });
    const [, linked] = /\/app\/scan\/job\/([^/?#]+)/.exec(text) ?? [];
    const wanted = comparable(text);
    // A scanned link names its job by id and decides alone. Otherwise quote numbers go before job
    // numbers, so "Q344" finds the job whose quote number is 344 even if another job is number
    // 344.
    const job = linked
      ? jobs.find(({ _id }) => _id === decodeURIComponent(linked))
      : (jobs.find(({ attributes }) => `Q${attributes?.quote_number}` === wanted) ??
        jobs.find(({ number }) => String(number) === withoutLetters(wanted)));
    return job ? { entityId: job._id } : null;
  },

  "numbers:peek": (_args, visit) => ({
    quotes: hasOwnQuoteNumbers(visit) ? "own" : "job",
    invoices: visit.get(numberings, NUMBERING).invoices ?? "job",
    number: nextJobNumber(visit),
    nextQuote: nextQuoteNumber(visit),
    nextInvoice: nextInvoiceNumber(visit),
  }),

  "numbers:setNumbering": ({ quotes, ...chosen }, visit) => {
    refuseUnlessManager(visit);
    // Both checks come before anything is written, so a refusal leaves the old numbering whole.
    refuseUnlessCounts(chosen.nextQuote, chosen.nextInvoice);
    const numbering = filled(chosen);
    visit.quietly(({ get, patch }) => {
      if (quotes) patch(org, "org", { settings: { ...get(org, "org").settings, numbering: { quotes } } });
      patch(numberings, NUMBERING, numbering);
    });
  },

  "numbers:setNext": ({ next }, visit) => {
    refuseUnlessManager(visit);
    refuseUnlessCounts(next);
    const last = lastJobNumber(visit);
    // The last number itself is refused too: after job 1084 the lowest choice is 1085. `null`
    // passes and leaves no number chosen, so `nextJobNumber` goes on from the last job.
    if (next !== null && next <= last) throw new Refusal(422, `Job ${last} is there already, so it has to be higher.`);
    visit.quietly(({ patch }) => patch(numberings, NUMBERING, { nextJob: next ?? undefined }));
  },
};

const refuseUnlessManager = managersOnly("An owner or admin chooses how things are numbered.");

/**
 * Absent and `null` values pass, as they choose nothing. `isSafeInteger` also refuses whole
 * numbers too large to count on by one.
 */
function refuseUnlessCounts(...next: (number | null | undefined)[]): void {
  if (next.some((one) => typeof one === "number" && !(Number.isSafeInteger(one) && one > 0)))
    throw new Refusal(422, "It has to be a whole number, from 1 on.");
}
