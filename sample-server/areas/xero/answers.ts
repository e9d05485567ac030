/*
 * Answers the calls about Xero: how the link stands, its settings, and the sending of invoices and
 * orders. No call goes out from here. The state is kept in the one `xeroLinks` row under `LINK`
 * and in the `xero` member of each invoice and purchase. `invoiceInXero` and `billInXero` work out
 * that member from the link's settings, and hand back the old one while the link isn't connected.
 * Changes to the link by a person go through `change`, which checks the role.
 */
import type { XeroChoices } from "../../../src/records/xero";
import type { xeroCalls } from "../../../src/server-calls/xero";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { refuseUnlessInvoices } from "../invoices/drafts";
import { invoices } from "../invoices/tables";
import { purchases } from "../purchases/tables";
import { billInXero, invoiceInXero } from "./in-xero";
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

/**
 * Turned into a plain boolean because the status sends it on as it is.
 */
const mayChange = ({ role }: Visit) => Boolean(role.owner || role.admin);

/** Changes the link, by who may. */
function change(visit: Visit, members: Partial<StoredLink>): void {
  // Thrown before the patch, so a refused change leaves the link as it was.
  if (!mayChange(visit)) throw new Refusal(403, "An owner or admin can change how Zovri works with Xero.");
  visit.quietly(({ patch }) => patch(xeroLinks, LINK, members));
}

export const xeroAnswers: Answers<typeof xeroCalls> = {
  "xero:status": (_args, visit) => {
    // `unmatched` is split off from the rest, since it goes only to a role that sees prices.
    const { _id, unmatched, ...link } = visit.get(xeroLinks, LINK);
    // An invoice counts as sent once it has a status in Xero, whatever its state is; those that
    // failed are listed as problems as well.
    const all = visit.list(invoices);
    return {
      ...link,
      unmatched: visit.role.prices ? unmatched : undefined,
      available: true,
      mayChange: mayChange(visit),
      invoicesSent: all.filter(({ xero }) => xero?.status).length,
      problems: all.flatMap(({ _id: invoiceId, reference, projectId, xero }) =>
        xero?.state === "failed" ? { invoiceId, reference, error: xero.error ?? "", projectId } : [],
      ),
    };
  },

  "xero:choices": () => CHOICES,

  "xero:saveSettings": (settings, visit) =>
    change(visit, { settings: { ...visit.get(xeroLinks, LINK).settings, ...settings } }),

  "xero:chooseOrganisation": ({ tenantId }, visit) => {
    // Only an organisation that the link already lists can be chosen; without a list nothing
    // matches, and the call is refused.
    const chosen = visit.get(xeroLinks, LINK).organisations?.find((one) => one.tenantId === tenantId);
    if (!chosen) throw new Refusal(422, "Xero doesn't let Zovri into that organisation.");
    // Choosing completes the link: it is marked connected, and `choosing` is cleared.
    change(visit, { organisation: chosen.name, connected: true, choosing: undefined });
    return { name: chosen.name };
  },

  "xero:syncNow": (_args, visit) =>
    visit.quietly((records) => {
      // Invoices that are synced already are passed over, so a second run has less to do.
      const due = records
        .list(invoices, { status: "open" })
        .filter(({ xero }) => xero?.state === "waiting" || xero?.state === "failed");
      for (const invoice of due)
        records.patch(invoices, invoice._id, { xero: invoiceInXero(invoice, "open", records) });
      // `billInXero` returns the very object it was given unless a bill is due, so comparing by
      // reference picks out just the orders that need a patch. An order whose bill was sent before
      // comes back unchanged.
      const bills = records
        .list(purchases, { status: "received" })
        .map((order) => ({ order, xero: billInXero(order, records) }))
        .filter(({ order, xero }) => xero !== order.xero);
      for (const { order, xero } of bills) records.patch(purchases, order._id, { xero });
      records.patch(xeroLinks, LINK, { lastReadAt: visit.now });
      return { sent: due.length, bills: bills.length, changed: 0, failed: 0 };
    }),

  "xero:disconnect": (_args, visit) =>
    change(visit, { connected: false, choosing: undefined, organisation: undefined }),

  "xero:sendInvoice": ({ invoiceId }, visit) => {
    refuseUnlessInvoices(visit);
    const invoice = visit.get(invoices, invoiceId);
    // Drafts and void invoices stop here, which is why the status passed on below can be a plain
    // "open".
    if (invoice.status !== "open") throw new Refusal(422, `${invoice.reference} isn't issued.`);
    visit.quietly(({ patch }) => patch(invoices, invoiceId, { xero: invoiceInXero(invoice, "open", visit) }));
    return { reference: invoice.reference };
  },

  "xero:sendPurchase": ({ purchaseId }, visit) => {
    const { status } = visit.get(purchases, purchaseId);
    // Any other status passes, so an order can be sent by hand before it has arrived;
    // `xero:syncNow` takes only those received.
    if (status === "draft" || status === "cancelled") throw new Refusal(422, "That order isn't placed.");
    visit.quietly(({ patch }) => patch(purchases, purchaseId, { xero: { sent: true, status: "DRAFT" } }));
  },
};
