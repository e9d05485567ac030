/*
 * Answers what the plan includes, what has been used of it, and how amounts are shown. Each call
 * turns away whoever may not see the plan before it reads or writes. Amounts are kept in cents and
 * become text only on the way out, through `written`, so the chosen display changes no stored
 * amount.
 */
import { addMonths } from "date-fns/addMonths";
import { startOfMonth } from "date-fns/startOfMonth";
import type { UsageBreakdown, UsageDisplay } from "../../../src/records/business-plan";
import type { billingCalls } from "../../../src/server-calls/billing";
import type { Answers } from "../../engine/answers";
import { entities } from "../entities/tables";
import { dollars } from "../lines/prices/money";
import { managersOnly } from "../orgs/roles";
import { nameOf } from "../orgs/staff";
import { helpUsed, PLAN, plans, startedJobs } from "./tables";

const refuseUnlessManager = managersOnly("Only owners and admins can see the plan.");

/**
 * One cent is one credit: 1250 reads as "1,250 credits", or goes to `dollars` as 12.5.
 */
const written = (cents: number, display: UsageDisplay): string =>
  display === "credits" ? `${cents.toLocaleString("en-AU")} credits` : dollars(cents / 100);

export const billingAnswers: Answers<typeof billingCalls> = {
  "billing:status": (_args, visit) => {
    refuseUnlessManager(visit);
    const { planKey, jobsIncluded, pricePerJob, allowance, display } = visit.get(plans, PLAN);
    // The first moment of this month, in the time zone that the server runs in. A job started
    // exactly then counts.
    const month = startOfMonth(visit.now).getTime();
    const thisMonth = visit.list(startedJobs).filter(({ at }) => at >= month).length;
    const used = visit.list(helpUsed).reduce((total, { cents }) => total + cents, 0);
    // Credits start again and the next bill comes at the same moment.
    const nextMonth = addMonths(month, 1).getTime();
    // `extra` never falls below zero: with 10 jobs included, 12 give 2 and 7 give 0. Admins can
    // see all this, but `mayChange` is true only for an owner.
    return {
      plan: planKey,
      planKey,
      billingOn: true,
      pastDue: false,
      jobs: {
        thisMonth,
        included: jobsIncluded,
        priceSaid: `${dollars(pricePerJob)} + GST`,
        extra: Math.max(0, thisMonth - jobsIncluded),
        waiting: 0,
      },
      creditsShown: { used: written(used, display), allowance: written(allowance, display) },
      credits: { resetsAt: nextMonth },
      nextBillAt: nextMonth,
      cancelAtPeriodEnd: false,
      mayChange: visit.role.owner === true,
      usageDisplay: display,
    };
  },

  "billing:usage": (_args, visit) => {
    refuseUnlessManager(visit);
    const { display } = visit.get(plans, PLAN);
    const all = visit.list(helpUsed);
    // Adds up the cents for each key and lists the largest first. Without `labelOf`, the key is
    // its own label.
    const by = (keyOf: (used: (typeof all)[number]) => string | undefined, labelOf = (key: string) => key) => {
      const sums = new Map<string, number>();
      for (const used of all) {
        const key = keyOf(used);
        // Use without such a key, say outside any job, is left out, so one list may add up to less
        // than another.
        if (key) sums.set(key, (sums.get(key) ?? 0) + used.cents);
      }
      // Sorted while the sums are still numbers, as the written amounts wouldn't sort by size.
      return [...sums]
        .sort(([, one], [, other]) => other - one)
        .map(([key, cents]) => ({ key, label: labelOf(key), shown: written(cents, display) }));
    };
    return {
      byPerson: by(
        ({ staffId }) => staffId,
        (id) => nameOf(id, visit),
      ),
      byWork: by(({ work }) => work),
      byConversation: by(({ chat }) => chat),
      byJob: by(
        ({ jobId }) => jobId,
        (id) => visit.see(entities, id)?.name ?? "A job that is gone",
      ),
    } satisfies UsageBreakdown;
  },

  "billing:setUsageDisplay": ({ display }, visit) => {
    refuseUnlessManager(visit);
    visit.quietly(({ patch }) => patch(plans, PLAN, { display }));
  },
};
