/*
 * Gathers what waits on a manager into cards, newest first, with a count for each kind. Alerts,
 * mail, owed quotes, requests, approvals and suggestions are gone through in turn. What is about a
 * job lands on that job's card through cardOf, while alerts and replies without one get a card of
 * their own, as requests and approvals do. Suggestions come last because they only set a time on a
 * card that nothing before them has dated.
 */
import { format } from "date-fns/format";
import { parseISO } from "date-fns/parseISO";
import type { Alert } from "../../../src/records/alerts";
import type {
  FeedAlert,
  FeedCard,
  FeedKind,
  FeedNews,
  FeedReplyOwed,
  FeedRequest,
  JobFeedCard,
} from "../../../src/records/feed-cards";
import type { NeedsReplyEntry } from "../../../src/records/home-reports";
import type { JobCandidate } from "../../../src/records/job-candidates";
import type { FieldSuggestion } from "../../../src/records/job-suggestions";
import { roleAccess } from "../../../src/records/role-pages";
import { canBeOverdue } from "../../../src/records/status-words";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { waitingApprovals } from "../agent/approvals";
import { openAlerts } from "../checks/answers";
import { entities } from "../entities/tables";
import { jobOfThread, needsReply } from "../inbox/mailboxes";
import { threads } from "../inbox/tables";
import { asSent } from "../job-candidates/as-sent";
import { requests } from "../job-candidates/tables";
import { filedUnder } from "../job-dates/next-date";
import { stepsOffered } from "../job-suggestions/answers";
import { fieldsOffered } from "../job-suggestions/fields";
import { fieldSuggestions, suggestions } from "../job-suggestions/tables";
import { owedCalls } from "../quotes/owed";

/** What waits on a manager, the latest first. All that is about one job stands on one card. */
export function newsFor(visit: Visit): FeedNews {
  if (!roleAccess(visit.role).manager) throw new Refusal(403, "The Feed is only for owners and admins for now.");
  const jobs = new Map<string, JobFeedCard>();
  const others: FeedCard[] = [];

  /** The card of a job that is still there. */
  const cardOf = (jobId: string | undefined, at: number): JobFeedCard | undefined => {
    // A card is built on first need and then found again in the map. No job id, a job that can't
    // be seen or an archived one gives undefined, and the caller decides what to do instead.
    const card = jobId ? (jobs.get(jobId) ?? jobCard(jobId, visit)) : undefined;
    if (!card) return undefined;
    // The time only moves forward, whatever order things come in: mail from 8:00 after an alert
    // from 9:00 leaves the card at 9:00.
    card.at = Math.max(card.at, at);
    jobs.set(card.job.id, card);
    return card;
  };

  for (const alert of openAlerts(visit)) {
    // An alert without a time of its own counts as seen now, which puts it among the first cards.
    const at = alert.lastSeenAt ?? visit.now;
    const card = cardOf(alert.projectId, at);
    if (card) card.alerts?.push(alertOf(alert));
    else
      others.push({ key: `alert:${alert._id}`, kind: "alert", at, ask: { alert: alert._id }, alert: alertOf(alert) });
  }
  for (const mail of needsReply(visit)) {
    const card = cardOf(jobOfThread(visit.get(threads, mail._id), visit)?._id, mail.at);
    if (card) card.replies?.push(replyOf(mail));
    else
      others.push({
        key: `reply:${mail._id}`,
        kind: "reply",
        at: mail.at,
        ask: { thread: mail._id },
        reply: replyOf(mail),
      });
  }
  // An owed quote comes by its job's id, so without a card for that job it is left out; it gets no
  // card of its own.
  for (const { id, customer, askedAt, chased } of owedCalls["quotes:owed"]({}, visit)) {
    const card = cardOf(id, askedAt);
    if (card) card.quote = { customer, askedAt, chased, href: `/app/projects/${id}/money` };
  }
  for (const request of visit.list(requests, { status: "open" }).map((stored) => asSent(stored, visit)))
    if (request.visibility !== "private")
      others.push({
        key: `request:${request._id}`,
        kind: "request",
        at: request.updatedAt ?? visit.now,
        ask: { request: request._id },
        request: requestOf(request),
      });
  for (const approval of waitingApprovals(visit))
    others.push({
      key: `approval:${approval._id}`,
      kind: "approval",
      at: approval._creationTime,
      ask: { approval: approval._id },
      approval,
    });

  // Jobs under way are looked at even when nothing is stored about them. The Set below keeps a job
  // that is in both lists from being gone through twice.
  const noticed = [...visit.list(suggestions), ...visit.list(fieldSuggestions)].map(({ jobId }) => jobId);
  const underWay = visit.list(entities, { kind: "project", stage: "in_progress" }).map(({ _id }) => _id);
  // What was noticed about a deleted job is kept, since the job may come back.
  const jobIds = [...new Set([...noticed, ...underWay])].filter((id) => visit.see(entities, id));
  for (const jobId of jobIds) {
    const fields = fieldsOffered(jobId, visit).map(inWords);
    const whole = stepsOffered(jobId, ["behind_product"], visit);
    // Passing 0 leaves the card's time alone, and a job with nothing to suggest gets no new card.
    // A card still at 0 afterwards has only suggestions on it and takes the time its job was last
    // changed.
    const card = fields.length + whole.length ? cardOf(jobId, 0) : undefined;
    if (card) Object.assign(card, { fields, whole, at: card.at || visit.get(entities, jobId).changedAt });
  }

  // Sorting has to wait until here, since each loop above may still move a job card's time.
  const cards = [...jobs.values(), ...others].sort((one, other) => other.at - one.at);
  return { cards, counts: countsOf(cards), missing: [] };
}

/**
 * The lists start out empty because newsFor pushes onto them with `?.`, which would drop an alert
 * or a reply without a word if the list were missing. The time starts at 0 so that anything dated
 * wins over it.
 */
function jobCard(id: string, visit: Visit): JobFeedCard | undefined {
  const job = visit.see(entities, id);
  if (!job || job.status === "archived") return undefined;
  const { name, number, stage, parentId = "" } = job;
  const date = filedUnder(job, visit);
  return {
    key: `job:${id}`,
    kind: "job",
    at: 0,
    ask: { job: id },
    job: {
      id,
      name,
      number,
      stage,
      customer: visit.see(entities, parentId)?.name,
      ...(date && { date: date.at, dateKey: date.key, dateLabel: date.label }),
      canBeOverdue: canBeOverdue(job),
    },
    alerts: [],
    replies: [],
    fields: [],
    whole: [],
  };
}

/**
 * Links in the body become plain words: "[[job-1042|Shopfront]] is late" turns into "Shopfront is
 * late", and a path into the inbox becomes "an email".
 */
const alertOf = ({ _id: id, title, body, severity, kind, claimedBy, claimedName }: Alert): FeedAlert => ({
  id,
  title,
  // Only Home makes links of what it is about.
  body: body?.replace(/\[\[[^|\]]*\|([^\]]*)\]\]/g, "$1").replace(/\/app\/inbox\/\S+/g, "an email"),
  severity,
  kind,
  claimedBy,
  claimedName,
});

const DAY_FORMATS = new Map([
  ["date", "EEE d MMM"],
  ["datetime", "EEE d MMM, h:mm aaa"],
]);

/** The feed shows a value as it is sent. */
function inWords(suggestion: FieldSuggestion): FieldSuggestion {
  // Only the two date types are put into words, such as "Tue 4 Mar"; any other value goes out
  // untouched. The stored value has to be an ISO date, as format throws on one that can't be read.
  const words = DAY_FORMATS.get(suggestion.type ?? "");
  return words ? { ...suggestion, value: format(parseISO(suggestion.value), words) } : suggestion;
}

const replyOf = ({ _id: threadId, subject, fromName, from, summary: line }: NeedsReplyEntry): FeedReplyOwed => ({
  threadId,
  subject,
  from: fromName ?? from,
  line,
});

function requestOf(request: JobCandidate): FeedRequest {
  const { _id: id, title, contactName, companyName, summary, draft, neededSoon: soon, priorityReasons = [] } = request;
  // The days are read back out of the reason's wording, so "Waiting 3 days" gives 3. The first
  // reason that matches is used, and with none waitingDays stays undefined instead of 0. Rewording
  // that reason would lose the number.
  const waited = priorityReasons.map((reason) => /^Waiting (\d+) days?/.exec(reason)?.[1]).find(Boolean);
  return {
    id,
    title,
    from: contactName ?? companyName,
    pieces: draft?.items?.map(({ quantity, name }) => (quantity ? `${quantity} × ${name}` : name)),
    summary,
    soon,
    waitingDays: waited ? Number(waited) : undefined,
    chased: priorityReasons.includes("Following up"),
    reasons: priorityReasons.filter((reason) => reason === "Existing customer"),
  };
}

/**
 * Counts cards, not what is on them: a job with three alerts adds one to "job". A kind without
 * cards is missing from the result, not 0.
 */
function countsOf(cards: FeedCard[]): FeedNews["counts"] {
  const counts: Partial<Record<FeedKind, number>> = {};
  for (const { kind } of cards) counts[kind] = (counts[kind] ?? 0) + 1;
  return counts;
}
