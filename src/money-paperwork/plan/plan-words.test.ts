import type { BillingStatus } from "@/records/business-plan";
import { helpUsed, jobCosts, jobsStarted, planName, withoutCard } from "./plan-words";

const jobs = { thisMonth: 3, included: 5, priceSaid: "$4", extra: 0, waiting: 0 };
const status = (plan: string, more: Partial<BillingStatus["jobs"]> = {}, billingOn = true) => ({
  plan,
  billingOn,
  jobs: { ...jobs, ...more },
});

test("the plan's words say what a job costs on it", () => {
  const cases = [
    [status("team"), "3 of 5 included", "Past your 5 included, each is $4, on your next bill."],
    [status("team", { thisMonth: 7, extra: 2 }), "7 of 5 included", "on your next bill (2 so far)."],
    [status("team", { included: null }), "3 (no limit)", "Your plan covers as many as you like."],
    [status("team", { included: 0 }), "3", "Each is $4, on your next bill."],
    [status("team", {}, false), "3 of 5 included", "Nothing to pay here."],
    [status("complimentary", { included: null }), "3 (no limit)", "Nothing to pay here."],
    [status("free", { included: 0 }), "3", "Starting a job costs $4"],
  ] as const;
  for (const [of, started, costs] of cases) {
    expect(jobsStarted(of.jobs)).toBe(started);
    expect(jobCosts(of)).toContain(costs);
  }
  expect(planName({ plan: "complimentary", planKey: "team" })).toBe("Complimentary (everything included)");
  expect(planName({ plan: "team", planKey: "made up" })).toBeUndefined();
  expect(withoutCard(1).title).toBe("1 job has gone ahead without a card");
  expect(helpUsed({ used: "$3" })).toBe("$3 used");
});
