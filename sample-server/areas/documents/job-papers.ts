/*
 * Answers a request for one paper of a job with a PDF. A quote or an invoice is drawn from its
 * prices, another kind from an HTML layout, and both ways end in a Paper that paperPdf turns into
 * the reply. The handler first settles how to draw, then refuses, and draws last.
 */
import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/refusal";
import { type Paper, paperPdf } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { printed } from "../paper/printed";
import { DESIGNS } from "../paper/starters";
import { layouts } from "../paper/tables";
import { latestInvoice, pricedPaper, quoteNow } from "./priced-papers";

type Draw = (job: StoredEntity, visit: Visit) => Paper | undefined;

/**
 * A kind that is listed here is drawn without a layout, and is refused to a role that may not see
 * prices.
 */
const PRICED = new Map<string, Draw>([
  ["quote", quoteNow],
  ["invoice", latestInvoice],
]);

/** The layout that a paper prints on: the one asked for, else the one in use, else Zovri's. */
const layoutOf = (kind: string, { list, see }: Visit, query: URLSearchParams): string | undefined =>
  (see(layouts, query.get("template") ?? kind) ?? list(layouts).find((one) => one.kind === kind && one.inUse))?.html ??
  new Map<string, string>(Object.entries(DESIGNS)).get(kind);

/** A job's papers as PDFs. */
export const jobPapers: Addresses = {
  "GET /api/jobs/:job/pdf/:kind": (visit, request, jobId = "", kind = "") => {
    const job = visit.see(entities, jobId);
    const { searchParams } = new URL(request.url);
    const layout = PRICED.has(kind) ? undefined : layoutOf(kind, visit, searchParams);
    const asked = searchParams.get(kind);
    const draw: Draw | undefined = layout ? (of) => printed(kind, layout, of, visit) : PRICED.get(kind);
    // A kind with neither a layout nor a priced drawing ends here too, with the same answer as a
    // job that can't be seen.
    if (!job || !draw) throw new Refusal(404, "This job isn't here any more.");
    if (PRICED.has(kind) && !visit.role.prices) throw new Refusal(403, "Ask the office for this one.");
    const paper = asked ? pricedPaper(asked, visit) : draw(job, visit);
    // For an id in the query, this is the case where it belongs to no quote and no invoice that
    // the visitor can see.
    if (!paper) throw new Refusal(404, "It isn't on this job any more.");
    return new Response(paperPdf(paper), { headers: { "content-type": "application/pdf" } });
  },
};
