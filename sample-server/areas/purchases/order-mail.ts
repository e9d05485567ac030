/*
 * Shows the mail for a purchase order before it goes, sends it, and serves the order as a PDF. For
 * mail, supplierOf gives a company to write to, from the records or made up from the order;
 * orderPaper lays out the lines and total for print. Sending comes before changeOrder, so an order
 * isn't marked as sent if the mail call throws. A draft becomes ordered by being sent.
 */
import { format } from "date-fns/format";
import type { purchasesCalls } from "../../../src/server-calls/purchases";
import { joined } from "../../../src/words/joined";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { type Paper, type PaperRow, paperPdf } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { pdfName, previewMail, sendersOf, sendPaperMail } from "../documents/paper-mail";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { dollars } from "../lines/prices/money";
import { refuseUnlessPrices } from "../orgs/roles";
import { changeOrder, datesFor } from "./order-changes";
import { asSent } from "./order-reads";
import type { StoredPurchase } from "./rows";
import { purchases } from "./tables";

/** The supplier as a record to write to. One that was typed by name has no addresses, and is known by the order alone. */
const supplierOf = ({ _id, supplierId = "", supplierName }: StoredPurchase, { see, now }: Visit): StoredEntity =>
  see(entities, supplierId) ?? { _id, kind: "company", name: supplierName, changedAt: now };

/** What an order tells the supplier beside its lines. */
function aboutOrder({ theirRef, deliverTo, expectedAt, note }: StoredPurchase): PaperRow[] {
  // The address is put on one row with commas, while a note keeps its line breaks for the split
  // below.
  const says = [
    ["Your reference", theirRef],
    ["Deliver to", deliverTo?.replace(/\n/g, ", ")],
    ["Wanted by", expectedAt && format(expectedAt, "EEEE d MMMM yyyy")],
    ["Note", note],
  ] as const;
  // What is empty gets no row. The label is put on before splitting, so only the first row has it:
  // "Back in.\nMind the awning." gives "Note: Back in." and then "Mind the awning."
  return says.flatMap(([label, said]) => (said ? `${label}: ${said}`.split("\n").map((row) => [row] as const) : []));
}

export function orderPaper(order: StoredPurchase, visit: Visit): Paper {
  // Lines, total and the supplier's name are taken as asSent gives them; the rest of the details
  // come from the stored order.
  const { reference, supplierName, lines, totalExTax = 0 } = asSent(order, visit);
  const rows = lines.map(({ quantity, unit, description, code, totalExTax: total = 0 }): PaperRow => {
    // A line without a quantity, or with 0, is printed without a count; 12 with the unit "sheet"
    // starts as "12 sheet x ".
    const count = quantity ? `${joined([quantity, unit], " ")} x ` : "";
    return [`${count}${joined([description, code], ", ")}`, dollars(total)];
  });
  const total: PaperRow = ["Total + GST", dollars(totalExTax)];
  return [`Order ${reference} to ${supplierName}`, [...aboutOrder(order), [""], ...rows, [""], total]];
}

/** Orders on their way to the supplier, and on paper. */
export const orderMail = {
  "purchases:emailPreview": ({ purchaseId }, visit) => {
    refuseUnlessPrices(visit);
    const order = visit.get(purchases, purchaseId);
    const supplier = supplierOf(order, visit);
    const paper = {
      subject: `Order ${order.reference}`,
      words: `Please find our order ${order.reference} attached.`,
      attachment: pdfName(supplier, order.reference),
    };
    const preview = previewMail(supplier, supplier, paper, visit);
    // The supplier's own address is used only if the preview found nobody to write to. People who
    // were found go first.
    const hasOwn = Boolean(supplier.email) && !preview.people?.to.length;
    return {
      ...preview,
      ...(hasOwn && { people: { to: [{ email: supplier.email ?? "", known: true }], cc: [] } }),
      recipientsFrom: hasOwn
        ? { kind: "company" }
        : { kind: preview.people?.to.length ? "person" : "none", who: preview.people?.to[0]?.name },
    };
  },

  "purchases:sendEmail": ({ purchaseId, ...mail }, visit) => {
    refuseUnlessPrices(visit);
    const order = visit.get(purchases, purchaseId);
    const supplier = supplierOf(order, visit);
    // The attachment names the order by its id; no PDF is made here.
    const attachment = { name: pdfName(supplier, order.reference), driveFileId: purchaseId };
    const { from } = sendPaperMail(supplier, { ...mail, attachment }, visit);
    // Read from the order as it was before sending. One that was sent already gets no new members,
    // so sending it again is recorded on the job but keeps its status and the day it was ordered.
    const placed = order.status === "draft";
    changeOrder(visit, purchaseId, "Sent", placed ? { status: "ordered", ...datesFor("ordered", visit) } : {});
    return { reference: order.reference, to: mail.to, cc: mail.cc, from, placed };
  },

  "GET /api/purchases/:order/pdf": (visit, _request, id = "") => {
    const order = visit.see(purchases, id);
    // An order that can't be seen is answered with 404 before rights to prices are asked about.
    if (!order) throw new Refusal(404, "This order isn't here any more.");
    refuseUnlessPrices(visit);
    return new Response(paperPdf(orderPaper(order, visit)), { headers: { "content-type": "application/pdf" } });
  },

  "POST /api/purchases/:order/outlook-draft": (visit, _request, id = "") => {
    const order = visit.see(purchases, id);
    if (!order) throw new Refusal(404, "This order isn't here any more.");
    // Without a sender that can hold drafts the answer is 409 with the state "none", which the
    // caller can tell from a missing order.
    if (!sendersOf(visit).some(({ drafts }) => drafts))
      return Response.json({ outlook: { state: "none", accountEmail: null } }, { status: 409 });
    // A supplier typed by name has no email, and JSON leaves out an undefined member, so the
    // answer is then an empty object.
    return Response.json({ to: supplierOf(order, visit).email });
  },
} satisfies Partial<Answers<typeof purchasesCalls>> & Addresses;
