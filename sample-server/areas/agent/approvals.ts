/*
 * Lists the assistant's drafts that still wait and carries out the approved ones. A draft waits
 * while it is undecided and what it is about still stands; the list and the decision share that
 * test, so both judge alike. A decision goes through refusals first, then carryOut, then the mark
 * that it is decided. carryOut hands the work to the calls of the quotes, invoices and calendar,
 * while a reply to an e-mail is written into its conversation by the address itself.
 */
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { calendarAnswers } from "../calendar/answers";
import { listEvents } from "../calendar/install-day";
import { sendPaperMail } from "../documents/paper-mail";
import { entities } from "../entities/tables";
import { withReply } from "../inbox/reply";
import { threads } from "../inbox/tables";
import { invoicesAnswers } from "../invoices/answers";
import { invoices } from "../invoices/tables";
import { staff } from "../orgs/staff";
import { sendingCalls } from "../quotes/sending";
import type { StoredApproval } from "./approvals-sample";
import { goesOn } from "./follow-ups";
import { approvals } from "./tables";

/** By the kind of draft, whether the invoice or the event that it is about is still there. */
const IS_THERE: Record<string, (about: string, visit: Visit) => boolean> = {
  // An invoice that isn't found counts as void, so deleted and cancelled ones give the same
  // answer.
  send_invoice_email: (about, visit) => (visit.see(invoices, about)?.status ?? "void") !== "void",
  delete_calendar_event: (about, visit) => listEvents(visit).some(({ _id }) => _id === about),
};

const isFollowedUp = ({ kind, about = "", payload = {} }: StoredApproval, visit: Visit): boolean => {
  const isOfJob = kind === "send_quote_email" || kind === "send_email";
  // An invoice draft names its job only through the invoice. For an event's id no invoice is
  // found, so the job stays undefined and goesOn has no job to check.
  const jobId = isOfJob ? about : visit.see(invoices, about)?.projectId;
  // Kinds without an entry, such as send_sms, have nothing to look up and count as there.
  const isThere = IS_THERE[kind]?.(about, visit) ?? true;
  return isThere && goesOn({ threadId: payload.threadId, jobId, to: payload.to }, visit);
};

export const waitingApprovals = (visit: Visit) =>
  visit.list(approvals).filter((approval) => !approval.isDecided && isFollowedUp(approval, visit));

export const approvalAddresses = {
  /** Each draft is decided once. An answered mail then stands in its conversation. */
  "POST /api/approvals/decide": async (visit: Visit, request: Request) => {
    const { approvalId, approve, editedBody } = await request.json();
    const approval = visit.get(approvals, String(approvalId));
    const { _id, isDecided, summary, payload } = approval;
    if (isDecided) throw new Refusal(409, "This was decided already.");
    if (!approve) {
      visit.quietly(({ patch }) => patch(approvals, _id, { isDecided: true }));
      return Response.json({});
    }
    // Checked again here, since things may have changed after the list was read. A no has returned
    // by now, so a draft that has lapsed can still be turned down.
    if (!isFollowedUp(approval, visit))
      throw new Refusal(409, "It isn't needed any more: what it is about was deleted, cancelled or archived.");
    // An edited text wins even when it is empty, and is then refused below rather than replaced by
    // the draft's. Kinds without a body stay undefined and pass.
    const body = typeof editedBody === "string" ? editedBody : payload?.body;
    if (body?.trim() === "") throw new Refusal(422, "Write something first.");
    // This comes before the draft is marked: if the work is refused, the error leaves here and the
    // draft still waits.
    carryOut(approval, body, visit);
    // Only a draft that answers an e-mail has a conversation; carryOut sends nothing for it, and
    // the reply is added in the change below.
    const thread = payload?.threadId ? visit.see(threads, payload.threadId) : undefined;
    visit.change({ summary: `Approved: ${summary}`, kind: "message" }, ({ patch }) => {
      patch(approvals, _id, { isDecided: true });
      if (thread && body) patch(threads, thread._id, withReply(thread, body, visit, payload));
    });
    return Response.json(body ? { message: "Sent." } : {});
  },
};

/** Does what the user could have done by hand: the paper is sent then, and the event stands in the calendar. */
function carryOut({ kind, about = "", payload = {} }: StoredApproval, body = "", visit: Visit): void {
  // Each `if` below tests the kind by itself. A kind that none of them names changes nothing here,
  // and its draft is still marked as decided.
  const { to = [], cc = [], subject = "", title = "", startIso = "", endIso = "", attendees = [] } = payload;
  const mail = { to, cc, subject, body };
  if (kind === "send_email" && !payload.threadId && about) sendPaperMail(visit.get(entities, about), mail, visit);
  if (kind === "send_quote_email") sendingCalls["quotes:sendEmail"]({ jobId: about, ...mail }, visit);
  if (kind === "send_invoice_email") {
    // The job comes from the invoice, as the draft names only the invoice. An invoice that is past
    // draft skips the issuing and is only mailed.
    const { projectId: jobId, status } = visit.get(invoices, about);
    // Somebody may have issued it by hand meanwhile.
    if (status === "draft") invoicesAnswers["invoices:issue"]({ invoiceId: about }, visit);
    invoicesAnswers["invoices:sendEmail"]({ jobId, invoiceId: about, ...mail }, visit);
  }
  if (kind === "delete_calendar_event") calendarAnswers["calendar:remove"]({ eventId: about }, visit);
  // Attendees are addresses, while the calendar takes staff ids: whoever matches no member of
  // staff is left out of `people`.
  if (kind === "create_calendar_event")
    calendarAnswers["calendar:create"](
      {
        title,
        allDay: false,
        startAt: Date.parse(startIso),
        endAt: Date.parse(endIso),
        location: payload.location ?? null,
        description: payload.description ?? null,
        visibility: "team",
        entityId: null,
        install: false,
        people: visit.list(staff).flatMap(({ _id, email }) => (attendees.includes(email) ? _id : [])),
        rrule: null,
      },
      visit,
    );
}
