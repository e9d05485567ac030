import type { Invoice } from "@/records/invoices";
import { dueWords, invoiceDetails, invoicePill, invoiceState, signed } from "./invoice-words";
import { whatMayBeDone } from "./what-may-be-done";
import { xeroWords } from "./xero-words";

const now = new Date(2026, 4, 20, 9).getTime();
const at = (day: number) => new Date(2026, 4, day, 12).getTime();

const invoice = (more: Partial<Invoice>): Invoice => ({
  _id: "i",
  reference: "INV7",
  kind: "final",
  status: "open",
  total: 110,
  amountPaid: 0,
  outstanding: 110,
  dueAt: at(19),
  lines: [],
  payments: [],
  ...more,
});

test.each([
  [undefined, "due on its payment terms"],
  ["COD", "due on the day (COD)"],
  ["cod", "due cod"],
  ["EOM", "due at the end of the month"],
  ["30 Days After End Of Month", "due 30 days after the end of the month"],
  ["Due on delivery", "due on delivery"],
  ["Dues first", "due dues first"],
  ["constructor", "due constructor"],
])("terms of %s are %s", (terms, words) => expect(dueWords(terms)).toBe(words));

test.each([
  [invoice({ status: "draft", reopened: true, wasTotal: 4120.5 }), "Draft", "open to change, was $4,120.50", []],
  [invoice({ overdueDays: 1 }), "1 day overdue", "issued", ["Was due Tue 19 May"]],
  [
    invoice({ overdueDays: 2, amountPaid: 10.1, outstanding: 99.9, termsLabel: "EOM", customerPo: "7" }),
    "2 days overdue",
    "issued",
    ["EOM · PO 7", "$10.10 paid · $99.90 owing"],
  ],
  [invoice({ status: "void", voidReason: "Twice" }), "Cancelled", "issued", ["Reason: Twice"]],
  [
    invoice({ status: "paid", paidAt: at(3), issuedAt: at(1), customerPage: { inXero: false, link: {} } }),
    "Paid",
    "issued Fri 1 May",
    ["Paid Sun 3 May", "Link not opened by the customer yet"],
  ],
  [{ _id: "i" } as Invoice, "Due", "issued", []],
])("an invoice says how it stands", (one, pill, state, details) => {
  expect(invoicePill(one, now).label).toBe(pill);
  expect(invoiceState(one, now)).toBe(state);
  expect(invoiceDetails(one, now)).toEqual(details);
});

test("amounts of a difference have their sign", () => expect([-15.4, 0].map(signed)).toEqual(["−$15.40", "+$0.00"]));

const payments = [{ _id: "p", amount: 1 }];
test.each([
  [invoice({}), true, ["print", "pay", "send", "change", "cancel", "removePayments"]],
  [invoice({ payments }), true, ["print", "pay", "send", "removePayments"]],
  [invoice({ madeInXero: true }), true, ["print", "pay", "send", "removePayments"]],
  [invoice({ status: "draft" }), true, ["print", "issue", "deleteDraft", "removePayments"]],
  [invoice({ status: "draft", reopened: true }), true, ["print", "issue", "cancel", "removePayments"]],
  [invoice({ status: "void" }), true, ["bringBack"]],
  [invoice({ status: "void", payments }), true, []],
  [invoice({ status: "paid", customerPage: { inXero: false } }), false, ["print"]],
])("what may be done with an invoice follows from how far it is", (one, mayInvoice, expected) => {
  const may = Object.entries(whatMayBeDone(one, mayInvoice)).filter(([, isSo]) => isSo);
  expect(may.map(([what]) => what)).toEqual(expected);
});

test.each<[Partial<Invoice>, string]>([
  [{ madeInXero: true, status: "void" }, "Made in Xero, and cancelled there"],
  [{ xero: { state: "synced", status: "VOIDED" } }, "Voided in Xero. Cancel it here too, or send it again."],
  [{ xero: { state: "synced", status: "VOIDED" }, status: "void" }, "Voided in Xero too"],
  [{ xero: { state: "waiting" }, status: "draft" }, "Xero keeps the old one until you issue this again"],
  [{ xero: { state: "failed" } }, "Xero didn't take it: no reason given"],
])("%j is in Xero as it says", (more, words) => expect(xeroWords(invoice(more))).toBe(words));
