import type { documentLinksCalls } from "../../../src/server-calls/document-links";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { paperPdf } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { pricedPaper } from "../documents/priced-papers";
import { entities } from "../entities/tables";
import { invoices } from "../invoices/tables";
import { linkedPage } from "../portal/linked-pages";
import { quotes } from "../quotes/tables";
import { pageLinks } from "./tables";

export const documentLinksAnswers: Answers<typeof documentLinksCalls> & Addresses = {
  /** The customer sees the paper itself. */
  "GET /pay/:token": linkedPage(pageLinks, ({ _id, views = 0 }, visit) => {
    const paper = isInForce(_id, visit) && pricedPaper(_id, visit);
    if (!paper) return undefined;
    visit.quietly(({ patch }) => patch(pageLinks, _id, { views: views + 1 }));
    return new Response(paperPdf(paper), { headers: { "content-type": "application/pdf" } });
  }),

  "documentLinks:quote": ({ quoteId }, visit) => ({ url: urlOf(quoteId, visit) }),
  "documentLinks:invoice": ({ invoiceId }, visit) => ({ url: urlOf(invoiceId, visit) }),

  "documentLinks:turnOff": ({ quoteId, invoiceId }, visit) => {
    const id = quoteId ?? invoiceId ?? "";
    if (visit.see(pageLinks, id)) visit.quietly(({ remove }) => remove(pageLinks, id));
  },
};

/** Whether the customer may go by it. What is cancelled, replaced, open to change or of a deleted job asks nobody to pay or to say yes. */
const isInForce = (paperId: string, { see }: Visit): boolean => {
  const { status = "", projectId = "" } = see(quotes, paperId) ?? see(invoices, paperId) ?? {};
  return ["sent", "accepted", "open"].includes(status) && see(entities, projectId) !== undefined;
};

/** The page's address, the same for as long as it is on. */
function urlOf(paperId: string, visit: Visit): string {
  const { token } =
    visit.see(pageLinks, paperId) ??
    visit.quietly(({ add }) => add(pageLinks, { _id: paperId, token: crypto.randomUUID(), views: 0 }));
  return `${visit.origin}/pay/${token}`;
}
