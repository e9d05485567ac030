import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { withReply } from "../inbox/reply";
import { threads } from "../inbox/tables";
import { approvals } from "./tables";

export const waitingApprovals = (visit: Visit) => visit.list(approvals).filter(({ isDecided }) => !isDecided);

export const approvalAddresses = {
  /** Each draft is decided once. An answered mail then stands in its conversation. */
  "POST /api/approvals/decide": async (visit: Visit, request: Request) => {
    const { approvalId, approve, editedBody } = await request.json();
    const { _id, isDecided, summary, payload } = visit.get(approvals, String(approvalId));
    if (isDecided) throw new Refusal(409, "This was decided already.");
    if (!approve) {
      visit.quietly(({ patch }) => patch(approvals, _id, { isDecided: true }));
      return Response.json({});
    }
    const body = typeof editedBody === "string" ? editedBody : payload?.body;
    if (body?.trim() === "") throw new Refusal(422, "Write something first.");
    const thread = payload?.threadId ? visit.see(threads, payload.threadId) : undefined;
    visit.change({ summary: `Approved: ${summary}`, kind: "message" }, ({ patch }) => {
      patch(approvals, _id, { isDecided: true });
      if (thread && body) patch(threads, thread._id, withReply(thread, body, visit));
    });
    return Response.json(body ? { message: "Sent." } : {});
  },
};
