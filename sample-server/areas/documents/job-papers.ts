import { jobCode } from "../../../src/records/status-words";
import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/refusal";
import { type Paper, type PaperRow, paperPdf } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { activeLinesOf } from "../lines/job-lines";
import { printed } from "../paper/printed";
import { layouts } from "../paper/tables";
import { latestInvoice, pricedPaper, quoteNow } from "./priced-papers";

type Draw = (job: StoredEntity, visit: Visit) => Paper | undefined;

/** What is on the job, for those who make it. */
const plainRows = (job: StoredEntity, visit: Visit): PaperRow[] => [
  [job.name],
  [""],
  ...activeLinesOf(job._id, visit).map(({ name, attributes }): PaperRow => [`${attributes?.quantity ?? 1} x ${name}`]),
];

const unpriced =
  (title: string): Draw =>
  (job, visit) => [`${title} ${jobCode(codeParts(job))}`, plainRows(job, visit)];

const PRICED = new Map<string, Draw>([
  ["quote", quoteNow],
  ["invoice", latestInvoice],
]);
const PLAIN = new Map<string, Draw>([
  ["job_sheet", unpriced("Job sheet")],
  ["packing_list", unpriced("Packing list")],
]);

/** The layout that a paper prints on: the one asked for, or else the one in use. */
const layoutOf = (kind: string, { list, see }: Visit, query: URLSearchParams) =>
  see(layouts, query.get("template") ?? kind) ?? list(layouts).find((one) => one.kind === kind && one.inUse);

/** A job's papers as PDFs. */
export const jobPapers: Addresses = {
  "GET /api/jobs/:job/pdf/:kind": (visit, request, jobId = "", kind = "") => {
    const job = visit.see(entities, jobId);
    const { searchParams } = new URL(request.url);
    const layout = PRICED.has(kind) ? undefined : layoutOf(kind, visit, searchParams);
    const asked = searchParams.get(kind);
    const draw: Draw | undefined = layout
      ? (of) => printed(layout.html, of, visit)
      : (PRICED.get(kind) ?? PLAIN.get(kind));
    if (!job || !draw) throw new Refusal(404, "This job isn't here any more.");
    if (PRICED.has(kind) && !visit.role.prices) throw new Refusal(403, "Ask the office for this one.");
    const paper = asked ? pricedPaper(asked, visit) : draw(job, visit);
    if (!paper) throw new Refusal(404, "It isn't on this job any more.");
    return new Response(paperPdf(paper), { headers: { "content-type": "application/pdf" } });
  },
};
