import { jobCode } from "../../../src/records/status-words";
import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/refusal";
import { smallPdf } from "../../engine/small-pdf";
import { codeParts } from "../entities/jobs";
import { activeLinesOf, entities } from "../entities/tables";

/** What stands on top of each paper; the first two bear prices. */
const PAPERS = { quote: "Quote", invoice: "Invoice", job_sheet: "Job sheet", packing_list: "Packing list" };
const PRICED = ["quote", "invoice"];

/** A job's papers as PDFs. */
export const jobPapers: Addresses = {
  "GET /api/jobs/:job/pdf/:kind": (visit, _request, jobId = "", kind = "") => {
    const job = visit.see(entities, jobId);
    if (!job || !Object.hasOwn(PAPERS, kind)) throw new Refusal(404, "This job isn't here any more.");
    if (PRICED.includes(kind) && !visit.role.prices) throw new Refusal(403, "Ask the office for this one.");
    const title = `${PAPERS[kind as keyof typeof PAPERS]} ${jobCode(codeParts(job))}`;
    const lines = activeLinesOf(jobId, visit).map(({ name }) => name);
    return new Response(smallPdf([title, ...lines]), { headers: { "content-type": "application/pdf" } });
  },
};
