import type { BillingStatus } from "@/records/business-plan";
import { counted } from "@/words/counted";

const PLAN_NAMES: Record<string, string | undefined> = {
  free: "No plan yet: pay for each job",
  starter: "Starter",
  team: "Team",
  workshop: "Workshop",
  unlimited: "Unlimited",
};

export const planName = ({ plan, planKey }: Pick<BillingStatus, "plan" | "planKey">): string | undefined =>
  plan === "complimentary" ? "Complimentary (everything included)" : PLAN_NAMES[planKey || "free"];

type Jobs = BillingStatus["jobs"];

export function jobsStarted({ thisMonth, included }: Pick<Jobs, "thisMonth" | "included">): string {
  if (included === null) return `${thisMonth} (no limit)`;
  return included ? `${thisMonth} of ${included} included` : `${thisMonth}`;
}

const WHEN_CHARGED =
  "A job is charged once, when it goes ahead: into In progress, or straight to To invoice or later. Enquiries, quotes and quotes sent are free, and so is a quote you lose.";

/** What a job costs on this plan. */
export function jobCosts({ plan, billingOn, jobs }: Pick<BillingStatus, "plan" | "billingOn" | "jobs">): string {
  const { included, priceSaid, extra } = jobs;
  if (plan === "complimentary" || !billingOn) return `${WHEN_CHARGED} Nothing to pay here.`;
  if (plan === "free")
    return `Quoting is free. Starting a job costs ${priceSaid}: the owner adds a card on the website, under Settings → Plan & billing.`;
  if (included === null) return `${WHEN_CHARGED} Your plan covers as many as you like.`;
  if (!included) return `${WHEN_CHARGED} Each is ${priceSaid}, on your next bill.`;
  const soFar = extra > 0 ? ` (${extra} so far)` : "";
  return `${WHEN_CHARGED} Past your ${included} included, each is ${priceSaid}, on your next bill${soFar}.`;
}

/** Jobs that went ahead before anybody added a card. */
export const withoutCard = (waiting: number) => ({
  title: `${counted(waiting, "job")} ${waiting === 1 ? "has" : "have"} gone ahead without a card`,
  text: `A customer accepted a quote, or Zovri moved a job on. ${waiting === 1 ? "It goes" : "They go"} on the first bill once a card is added on the website.`,
});

export function helpUsed(shown: BillingStatus["creditsShown"]): string | undefined {
  if (!shown) return undefined;
  const { used, allowance } = shown;
  return allowance == null ? `${used} used` : `${used} of ${allowance}`;
}
