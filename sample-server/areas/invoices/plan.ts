import { addDays } from "date-fns/addDays";
import { endOfMonth } from "date-fns/endOfMonth";
import { num, str } from "../../../src/records/attributes";
import type { PlanSource } from "../../../src/records/billing";
import type { Instant } from "../../../src/records/time";
import type { StoredEntity } from "../entities/rows";

/** How a job is paid for. */
interface PaymentPlan {
  depositPercent: number;
  depositFrom: PlanSource;
  terms: string;
  termsFrom: PlanSource;
}

const USUAL = { deposit_percent: 50, payment_terms: "14 days" };

type WithTerms = Pick<StoredEntity, "attributes"> | undefined;

/** The job's own plan goes before its customer's, and that before what is usual. */
export function planOf(job: WithTerms, customer: WithTerms): PaymentPlan {
  const find = (key: keyof typeof USUAL): [unknown, PlanSource] => {
    if (job?.attributes?.[key] !== undefined) return [job.attributes[key], "job"];
    if (customer?.attributes?.[key] !== undefined) return [customer.attributes[key], "customer"];
    return [USUAL[key], "usual"];
  };
  const [[percent, depositFrom], [terms, termsFrom]] = [find("deposit_percent"), find("payment_terms")];
  return { depositPercent: num(str(percent)) ?? 0, depositFrom, terms: str(terms) ?? "", termsFrom };
}

/** The day on which an invoice is due that is issued now. */
export function dueOn(terms: string | undefined, issuedAt: Instant): Instant {
  const days = Number(/\d+/.exec(terms ?? "")?.[0] ?? 0);
  const isFromMonth = terms === "EOM" || /end of (the )?month/i.test(terms ?? "");
  return addDays(isFromMonth ? endOfMonth(issuedAt) : issuedAt, days).getTime();
}
