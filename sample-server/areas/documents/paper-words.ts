/*
 * Writes the rows of text that stand around the priced lines of a quote or an invoice: the facts
 * of the job above them, the terms and ways to pay below. Each exported function returns a list of
 * rows that its caller spreads into the paper, so an empty list simply leaves that part out.
 * Nothing is kept between calls: the job, the settings and the business are read through the visit
 * each time.
 */
import { format } from "date-fns/format";
import {
  CARD_BRANDS,
  PAPER_JOB_FIELDS,
  type PaperJobField,
  type PricedPaper,
} from "../../../src/records/document-settings";
import { joined } from "../../../src/words/joined";
import type { PaperRow } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { addressOf, customerOf, textOf } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { owingOf } from "../invoices/reads";
import type { StoredInvoice } from "../invoices/rows";
import { org } from "../orgs/tables";
import type { StoredQuote } from "../quotes/rows";
import { payerOf, peopleOf } from "./addressees";
import { settingsOf } from "./settings";

/**
 * The Record type asks for a label for every job field, so a new field doesn't compile until it
 * has one here.
 */
const LABELS: Record<PaperJobField, string> = {
  name: "",
  description: "",
  customer: "For",
  billTo: "Bill to",
  attention: "Attention",
  customerPo: "Your order number",
  quotedBy: "Quoted by",
};

/** The company that a paper is made out to. */
function withAbn(company: StoredEntity | undefined): string | undefined {
  const abn = textOf(company?.attributes?.abn);
  // Without a company this gives undefined, and the customer's row then drops off the paper.
  return abn ? `${company?.name} (ABN ${abn})` : company?.name;
}

/** What a quote or invoice says of its job, above the lines. */
export function aboutJob(job: StoredEntity, paper: PricedPaper, visit: Visit): PaperRow[] {
  const { name, attributes = {} } = job;
  const [customer, payer] = [customerOf(job, visit), payerOf(job, visit)];
  // Where somebody else pays, the payer comes first with their ABN and the customer follows by
  // name alone. The billing address is the job's own, else the payer's, else the customer's.
  const says: Record<PaperJobField, string | undefined> = {
    name,
    description: textOf(attributes.description),
    customer: payer ? joined([withAbn(payer), customer?.name], ", who pays for ") : withAbn(customer),
    billTo: textOf(attributes.billing_address) ?? addressOf(payer) ?? addressOf(customer),
    attention: peopleOf(job, visit)[0]?.name ?? textOf(attributes.contact_name),
    customerPo: textOf(attributes.customer_po),
    quotedBy: textOf(attributes.sales_manager),
  };
  const { jobFields } = settingsOf(visit).layouts;
  // Rows follow the order of PAPER_JOB_FIELDS, not that of the object above. A field needs both a
  // text and this kind of paper in its setting. Line breaks turn into commas to keep a field on
  // one row: an address of "1 High St" and "Perth" becomes "1 High St, Perth".
  return PAPER_JOB_FIELDS.filter((field) => says[field] && jobFields[field]?.includes(paper)).map((field) => [
    joined([LABELS[field], says[field]?.replace(/\n/g, ", ")], ": "),
  ]);
}

/** How long the prices of a quote hold, and how the work is paid for. */
export function whatItAsks({ status, validUntil, depositPercent, termsLabel }: Omit<StoredQuote, "_id">): PaperRow[] {
  // A draft holds from the day it is sent.
  const until = status !== "draft" && validUntil && format(validUntil, "d MMMM yyyy");
  // A deposit of 30 with the label "14 days" reads "30% deposit, 14 days". A deposit of 0 is never
  // written out as "0% deposit".
  const terms = joined([depositPercent && `${depositPercent}% deposit`, termsLabel], ", ");
  return [
    ...(until ? [[`These prices hold until ${until}.`] as const] : []),
    ...(terms ? [[`Terms: ${terms}`] as const] : []),
  ];
}

/** When an invoice is due, and the ways to pay it; nothing once there is nothing left to pay. */
export function howToPay(invoice: StoredInvoice, visit: Visit): PaperRow[] {
  const { reference, status, termsLabel, dueAt } = invoice;
  // A draft skips the question of what is owing, so it shows how it will be paid in any case.
  if (status !== "draft" && !owingOf(invoice, visit)) return [];
  const { acceptsCards, brands, note } = settingsOf(visit).cards;
  // The brands are named in the order of CARD_BRANDS, whatever order the settings hold them in.
  const named = CARD_BRANDS.filter(({ key }) => brands.includes(key)).map(({ label }) => label);
  const cards = joined(["credit cards", named.join(", ")], ": ");
  const { name, phone, bankAccount } = visit.get(org, "org");
  // The due date is for an open invoice; a draft shows its terms without one.
  return [
    [
      joined(
        [termsLabel && `Terms: ${termsLabel}`, status === "open" && dueAt && `due ${format(dueAt, "d MMMM yyyy")}`],
        ", ",
      ),
    ],
    [`Pay ${name} into ${bankAccount}, with ${reference} as the reference.`],
    ...(acceptsCards ? [[joined([`We take ${cards}. Call ${phone} to pay.`, note], " ")] as const] : []),
  ];
}
