import { type Paper, pageCount, paperPdf, paperPicture } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { pricedPaper } from "../documents/priced-papers";
import { orderPaper } from "../purchases/order-mail";
import { purchases } from "../purchases/tables";

/** A quote, invoice or order that was attached to an e-mail, for those who see prices. */
export function mailedPaper(id: string, visit: Visit): Paper | undefined {
  const order = visit.role.prices ? visit.see(purchases, id) : undefined;
  return order ? orderPaper(order, visit) : pricedPaper(id, visit);
}

/** The paper as its address's query asks for it: itself, the number of its pages, or a picture of one. */
export function viewOfPaper(paper: Paper, query: URLSearchParams): Response {
  const pdf = paperPdf(paper);
  if (query.get("render") === "pages") return Response.json({ pages: pageCount(pdf) });
  const isPicture = query.has("thumb") || query.has("render");
  return isPicture
    ? new Response(paperPicture(paper, Number(query.get("page") ?? 1)), {
        headers: { "content-type": "image/svg+xml" },
      })
    : new Response(pdf, { headers: { "content-type": "application/pdf" } });
}
