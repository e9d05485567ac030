/*
 * Answers what is asked about money, for one job or for all that is owing. Both answers stop at
 * roles that may not see prices, before any amount is read. whoOwes gathers the unpaid invoices of
 * each job into one amount, sorts the jobs by it, and gives a total with a card for each.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { counted } from "../../../src/words/counted";
import { joined } from "../../../src/words/joined";
import { sum } from "../../../src/words/sum";
import { mailedTo } from "../documents/addressees";
import { entities } from "../entities/tables";
import { issuedOn, owingOf } from "../invoices/reads";
import { dollars } from "../lines/prices/money";
import { toDollars } from "../pricing/cents";
import type { Answer, Asked } from "./asked";
import { card, WHICH_JOB } from "./job-questions";
import { say, show, use } from "./turns";

const NO_PRICES: Answer = [say("Prices are hidden for your role.")];

export function howIsMoney({ jobId, visit }: Asked): Answer {
  // Asked before prices are checked. After "How is the money?" a reply of "1042" is joined to the
  // question, and the job is then found by its number.
  if (!jobId) return WHICH_JOB;
  if (!visit.role.prices) return NO_PRICES;
  return [use("job_money"), say("Here's where it stands."), { does: "show money", jobId, takes: 0 }];
}

/** What is owing on invoices that have gone out, the job that owes most first. */
export function whoOwes({ visit }: Asked): Answer {
  if (!visit.role.prices) return NO_PRICES;
  const owing = visit
    .list(entities, { kind: "project" })
    .flatMap((job) => {
      const unpaid = issuedOn(job._id, visit).filter((invoice) => owingOf(invoice, visit) > 0);
      // The longest delay counts: invoices 5 and 12 days overdue give 12. One due in three days
      // gives -3, which the 0 lifts to none, as does a missing due date.
      const late = Math.max(0, ...unpaid.map(({ dueAt = visit.now }) => differenceInCalendarDays(visit.now, dueAt)));
      const [first] = unpaid;
      if (!first) return [];
      // The first unpaid invoice stands for the job: its addressee is named for the whole amount.
      const [, company] = mailedTo(job._id, first._id, visit);
      return { job, late, company, amount: sum(unpaid.map((invoice) => owingOf(invoice, visit))) };
    })
    .sort((a, b) => b.amount - a.amount);
  if (!owing.length) return [use("search_invoices"), say("Nobody. Every invoice is paid.")];
  // Added up first and turned into dollars once, at the end.
  const all = dollars(toDollars(sum(owing.map(({ amount }) => amount))));
  return [
    use("search_invoices"),
    say(`**${all}** is still to come in, on ${counted(owing.length, "job")}.`),
    show(
      owing.map(({ job, late, company, amount }) => {
        const who = `${company?.name ?? "The customer"} owes ${dollars(toDollars(amount))}`;
        return card(job, joined([who, late > 0 && `${counted(late, "day")} late`], ", "));
      }),
    ),
  ];
}
