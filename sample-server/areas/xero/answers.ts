import type { XeroChoices } from "../../../src/records/xero";
import type { xeroCalls } from "../../../src/server-calls/xero";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { refuseUnlessInvoices } from "../invoices/drafts";
import { invoices } from "../invoices/tables";
import { purchases } from "../purchases/tables";
import { LINK, type StoredLink, xeroLinks } from "./tables";

const CHOICES: XeroChoices = {
  sales: [
    { code: "200", name: "200 · Sales" },
    { code: "210", name: "210 · Installation" },
  ],
  salesTax: [
    { code: "OUTPUT", name: "GST on income" },
    { code: "EXEMPTOUTPUT", name: "GST free income" },
  ],
  bank: [{ code: "090", name: "090 · Business cheque account" }],
  purchases: [
    { code: "310", name: "310 · Cost of goods sold" },
    { code: "429", name: "429 · General expenses" },
  ],
  purchaseTax: [{ code: "INPUT", name: "GST on expenses" }],
};

const mayChange = ({ role }: Visit) => Boolean(role.owner || role.admin);

/** Changes the link, by who may. */
function change(visit: Visit, members: Partial<StoredLink>): void {
  if (!mayChange(visit)) throw new Refusal(403, "An owner or admin can change how Zovri works with Xero.");
  visit.quietly(({ patch }) => patch(xeroLinks, LINK, members));
}

export const xeroAnswers: Answers<typeof xeroCalls> = {
  "xero:status": (_args, visit) => {
    const { _id, ...link } = visit.get(xeroLinks, LINK);
    return { ...link, available: true, mayChange: mayChange(visit) };
  },

  "xero:choices": () => CHOICES,

  "xero:saveSettings": (settings, visit) =>
    change(visit, { settings: { ...visit.get(xeroLinks, LINK).settings, ...settings } }),

  "xero:chooseOrganisation": ({ tenantId }, visit) => {
    const chosen = visit.get(xeroLinks, LINK).organisations?.find((one) => one.tenantId === tenantId);
    if (!chosen) throw new Refusal(422, "Xero doesn't let Zovri into that organisation.");
    change(visit, { organisation: chosen.name, connected: true, choosing: undefined });
    return { name: chosen.name };
  },

  "xero:syncNow": (_args, visit) => {
    visit.quietly(({ patch }) => patch(xeroLinks, LINK, { lastReadAt: visit.now }));
    return { sent: 0, bills: 0, changed: 0, failed: 0 };
  },

  "xero:disconnect": (_args, visit) =>
    change(visit, { connected: false, choosing: undefined, organisation: undefined }),

  "xero:sendInvoice": ({ invoiceId }, visit) => {
    refuseUnlessInvoices(visit);
    const { status, reference } = visit.get(invoices, invoiceId);
    if (status === "draft") throw new Refusal(422, `${reference} isn't issued.`);
    visit.quietly(({ patch }) => patch(invoices, invoiceId, { xero: { state: "synced", status: "AUTHORISED" } }));
    return { reference };
  },

  "xero:sendPurchase": ({ purchaseId }, visit) => {
    const { status } = visit.get(purchases, purchaseId);
    if (status === "draft" || status === "cancelled") throw new Refusal(422, "That order isn't placed.");
    visit.quietly(({ patch }) => patch(purchases, purchaseId, { xero: { sent: true, status: "DRAFT" } }));
  },
};
