import type { Addresses } from "../../engine/addresses";
import { Refusal } from "../../engine/refusal";
import { entities } from "../entities/tables";
import { mailedTo } from "./addressees";
import { recipientsFor, sendersOf } from "./paper-mail";

/** Puts a paper's e-mail into the user's own drafts. The sample business keeps no drafts; it says whom they are for. */
export const draftAddresses: Addresses = {
  "POST /api/jobs/:job/outlook-draft": async (visit, request, jobId = "") => {
    const { invoiceId, replyToMessageId } = await request.json();
    const job = visit.see(entities, jobId);
    if (!job) throw new Refusal(404, "This job isn't here any more.");
    if (!sendersOf(visit).some(({ drafts }) => drafts))
      return Response.json({ outlook: { state: "none", accountEmail: null } }, { status: 409 });
    const { people } = recipientsFor(...mailedTo(jobId, invoiceId, visit), visit, replyToMessageId);
    return Response.json({ to: people?.to[0]?.email, cc: people?.cc.map(({ email }) => email) });
  },
};
