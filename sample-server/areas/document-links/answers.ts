import type { documentLinksCalls } from "../../../src/server-calls/document-links";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { paperPdf } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { pricedPaper } from "../documents/priced-papers";
import { linkedPage } from "../portal/linked-pages";
import { pageLinks } from "./tables";

export const documentLinksAnswers: Answers<typeof documentLinksCalls> & Addresses = {
  /** The customer sees the paper itself. */
  "GET /pay/:token": linkedPage(pageLinks, ({ _id, views = 0 }, visit) => {
    visit.quietly(({ patch }) => patch(pageLinks, _id, { views: views + 1 }));
    const paper = pricedPaper(_id, visit);
    if (!paper) throw new Refusal(404, "This paper isn't here any more.");
    return new Response(paperPdf(paper), { headers: { "content-type": "application/pdf" } });
  }),

  "documentLinks:quote": ({ quoteId }, visit) => ({ url: urlOf(quoteId, visit) }),
  "documentLinks:invoice": ({ invoiceId }, visit) => ({ url: urlOf(invoiceId, visit) }),

  "documentLinks:turnOff": ({ quoteId, invoiceId }, visit) => {
    const id = quoteId ?? invoiceId ?? "";
    if (visit.see(pageLinks, id)) visit.quietly(({ remove }) => remove(pageLinks, id));
  },
};

/** The page's address, the same for as long as it is on. */
function urlOf(paperId: string, visit: Visit): string {
  const { token } =
    visit.see(pageLinks, paperId) ??
    visit.quietly(({ add }) => add(pageLinks, { _id: paperId, token: crypto.randomUUID(), views: 0 }));
  return `${visit.origin}/pay/${token}`;
}
