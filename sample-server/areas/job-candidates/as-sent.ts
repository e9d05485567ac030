/*
 * Turns a stored request into what the client is shown, working out afresh whatever may have
 * changed since it was stored. asSent first lets senderOf settle whom the request is from, then
 * looks up the linked jobs, the names, the messages and the reasons for its priority. Urgency and
 * the kind of date are worked out in functions of their own, because counting, sorting and making
 * a job need the same rules.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { parseISO } from "date-fns/parseISO";
import type { CandidateFact, CandidateJobLink, JobCandidate } from "../../../src/records/job-candidates";
import { jobCode } from "../../../src/records/status-words";
import { counted } from "../../../src/words/counted";
import { joined } from "../../../src/words/joined";
import { filled } from "../../engine/filled";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import { entities } from "../entities/tables";
import { writerOf } from "../inbox/for-new-job";
import { seenThread } from "../inbox/mailboxes";
import { threads } from "../inbox/tables";
import { nameOf } from "../orgs/staff";
import type { AskedLine, StoredRequest } from "./rows";

/** So many days ahead something is needed soon. */
const SOON = 3;

/**
 * Calendar days are compared, not hours. On the 10th, something needed by the 13th is 3 days off
 * and urgent, by the 14th it is 4 and isn't. A day that has passed gives a negative number, so it
 * stays urgent.
 */
export const isUrgent = ({ neededAsap, neededBy }: StoredRequest, { now }: Pick<Visit, "now">): boolean =>
  neededAsap === true || (neededBy !== undefined && differenceInCalendarDays(parseISO(neededBy), now) <= SOON);

/** Whom it is from: whoever wrote may have become a contact with another request. */
export function senderOf({ companyId, contactId, threadIds = [] }: StoredRequest, visit: Visit) {
  // A request with a contact keeps it and no thread is searched. Otherwise the first listed thread
  // that belongs to the request tells who wrote.
  const thread = contactId ? undefined : visit.list(threads).find(({ _id }) => threadIds.includes(_id));
  const { person, company } = thread ? writerOf(thread, visit) : {};
  // A company already stored on the request goes before the one that the writer is known with.
  return person ? { contactId: person._id, companyId: companyId ?? company?._id } : { contactId, companyId };
}

export function asSent(stored: StoredRequest, visit: Visit): JobCandidate {
  // These three are kept out of the rest, which is spread into the answer: order and facts go out
  // as the draft, and mailbox as its owner's name.
  const { order, facts = [], mailbox, ...request } = { ...stored, ...senderOf(stored, visit) };
  const { companyId = "", contactId = "", threadIds = [] } = request;
  // Counting the messages in the threads themselves takes in later answers. If that comes to none,
  // the stored messageCount stands.
  const emails = threadIds.flatMap((id) => visit.see(threads, id)?.messages ?? []);
  return {
    ...request,
    // A deleted job takes no e-mails.
    sameJob: visit.see(entities, request.sameJob?.entityId ?? "") && linkNow(request.sameJob, visit),
    settled: linkNow(request.settled, visit),
    companyName: visit.see(entities, companyId)?.name ?? request.companyName,
    contactName: visit.see(entities, contactId)?.name ?? request.contactName,
    // The money that an e-mail names is for those who see prices.
    evidence: visit.role.prices ? request.evidence : undefined,
    neededSoon: isUrgent({ ...request, order }, visit),
    priorityReasons: reasonsFor(request, visit),
    messageCount: emails.length || request.messageCount,
    draft: { items: order.lines.map(asItem), facts: [...datesIn(request), ...facts] },
    ...(threadIds[0] && { mailVisible: !!seenThread(threadIds[0], visit) }),
    ...(mailbox && mailbox !== "shared" && { mailboxOwner: nameOf(mailbox, visit) }),
  };
}

/** A job's code changes with its stage. */
function linkNow(link: CandidateJobLink | undefined, { see }: Visit): CandidateJobLink | undefined {
  // Without a job to be seen the link comes back as stored, old label included. That is why asSent
  // checks for the job itself before it sends sameJob.
  const job = link && see(entities, link.entityId);
  return job ? { ...link, job: joined([jobCode(codeParts(job)), job.name], " ") } : link;
}

/** Until their e-mail is answered they wait, as long as Home counts it once their request is a job. */
function reasonsFor({ threadIds = [], updatedAt, priorityReasons = [] }: Partial<StoredRequest>, { now, see }: Visit) {
  // When no thread is in either of these two states, nobody is waiting for an answer, and of the
  // stored reasons just "Existing customer" is left.
  const states = threadIds.map((id) => see(threads, id)?.state);
  if (!states.includes("needs_triage") && !states.includes("waiting_on_us"))
    return priorityReasons.filter((reason) => reason === "Existing customer");
  // Without updatedAt this is 0, and so no reason for waiting is added.
  const days = differenceInCalendarDays(now, updatedAt ?? now);
  return days > 0 ? [...priorityReasons, `Waiting ${counted(days, "day")}`] : priorityReasons;
}

function asItem(line: AskedLine) {
  const { name, quantity, width_mm, height_mm, material, specification } = filled(line);
  // It takes both sides to make a size: 600 and 900 give "600 × 900 mm", while a width alone is
  // left out of the detail.
  const size = width_mm && height_mm && `${width_mm} × ${height_mm} mm`;
  return { name, quantity, detail: joined([size, material, specification], ", ") || undefined };
}

/**
 * The keys are the wordings found in neededWhy, the values the job attributes that becomeJob
 * writes the date to. Any other wording falls back to due_date.
 */
const ASKED_DATES: Record<string, string> = { "Install date": "install_date", "Event date": "event_date" };

/** Which of a job's dates it is that the work is needed by. */
export const neededFor = ({ neededWhy = "" }: Partial<StoredRequest>): string => ASKED_DATES[neededWhy] ?? "due_date";

const datesIn = (request: Partial<StoredRequest>): CandidateFact[] => {
  const { neededBy, neededWhy = "Due date", reference } = request;
  return [
    ...(reference ? [{ key: "po_number", label: "Order number", type: "text", value: reference }] : []),
    ...(neededBy ? [{ key: neededFor(request), label: neededWhy, type: "date", value: neededBy }] : []),
  ];
};
