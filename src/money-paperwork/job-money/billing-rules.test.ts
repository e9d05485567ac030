import type { BillingSummary, PlanSource } from "@/records/billing";
import type { Invoice } from "@/records/invoices";
import { invoiceChoices, jobFollows, mayStartInvoice, planFrom } from "./billing-rules";

type Brief = `${Invoice["kind"]} ${Invoice["status"]}`;

/** The first of them is the one that is settled or cancelled. */
test.each<[Brief[], { paid: boolean; reopens: boolean }]>([
  [["final open"], { paid: true, reopens: true }],
  [["final open", "final paid"], { paid: true, reopens: false }],
  [["final open", "deposit open"], { paid: false, reopens: true }],
  [["deposit open"], { paid: false, reopens: false }],
  [["deposit open", "final paid"], { paid: true, reopens: false }],
  [["deposit open", "final draft"], { paid: false, reopens: false }],
])("of %j, the first decides over the job", (all, { paid, reopens }) => {
  const invoices = all.map((brief, index) => {
    const [kind, status] = brief.split(" ");
    return { _id: String(index), kind, status } as Invoice;
  });
  const follows = { jobPaidWhenSettled: paid, reopensJob: reopens };
  expect(jobFollows(invoices[0] as Invoice, invoices)).toEqual(follows);
});

const billing = (more: Partial<BillingSummary>): BillingSummary => ({
  mayInvoice: true,
  quoted: { subtotal: 100 },
  left: { subtotal: 0, total: 0 },
  billed: { total: 110 },
  paid: 0,
  plan: { label: "50% deposit", depositFrom: "usual", termsFrom: "usual" },
  ...more,
});

test.each<[PlanSource, PlanSource, string | undefined, string]>([
  ["job", "job", "Velo", "This job's own"],
  ["usual", "customer", "Coastal Signs", "Coastal Signs' usual"],
  ["customer", "customer", undefined, "The customer's usual"],
  ["job", "customer", "Velo", "Deposit is this job's own, terms are Velo's usual"],
])("a plan with its deposit from %s and its terms from %s says so", (depositFrom, termsFrom, name, words) => {
  const plan = { label: "", depositFrom, termsFrom };
  expect(planFrom(billing({ plan, customer: name ? { name } : undefined }))).toBe(words);
});

const deposit = { percent: 30, total: 703.3 };
test.each<[Partial<BillingSummary>, boolean, string[]]>([
  [{}, false, []],
  [{ quoted: { subtotal: 0 } }, true, []],
  [{ deposit }, true, ["Deposit (30%: $703.30)"]],
  [{ deposit, mayInvoice: false }, false, ["Deposit (30%: $703.30)"]],
  [{ left: { subtotal: 10, total: 11 }, draft: { _id: "d", reference: "D" } }, false, ["Final invoice ($11.00)"]],
])("with %j a new invoice can be started: %s", (more, may, choices) => {
  expect(mayStartInvoice(billing(more))).toBe(may);
  expect(Object.values(invoiceChoices(billing(more)))).toEqual(choices);
});
