import type { FeedAlert, FeedJob, FeedQuoteOwed, FeedRequest } from "@/records/feed-cards";
import type { FillIn } from "@/records/job-suggestions";
import { jobDateHere } from "@/records/kept-days";
import { SOMEONE } from "@/records/staff";
import type { Instant } from "@/records/time";
import { day, daysAway, toDate } from "@/screen-kit/words";
import { joined } from "@/words/joined";

interface PillWords {
  label: string;
  urgent?: boolean;
}

const DAY = 86_400_000;
const WAITED_LONG = 3;

/** Why a request matters, the most urgent first. */
export function requestPills({ alert, soon, waitingDays = 0, chased, reasons = [] }: FeedRequest): PillWords[] {
  const saysWaiting = reasons.some((reason) => reason.startsWith("Waiting"));
  const waited = waitingDays === 1 ? "a day" : `${waitingDays} days`;
  return [
    ...(alert ? [{ label: alert, urgent: true }] : soon ? [{ label: "Needed soon", urgent: true }] : []),
    ...(waitingDays >= 1 && !saysWaiting
      ? [{ label: `Waiting ${waited} for a quote`, urgent: waitingDays >= WAITED_LONG }]
      : []),
    ...(chased ? [{ label: "They chased", urgent: true }] : []),
    ...reasons.filter((reason) => !(alert && reason.startsWith("Needed"))).map((label) => ({ label })),
  ];
}

/** The dates of a job that can be changed right here. */
const FEED_DATE_KEYS = ["install_date", "event_date", "due_date", "delivery_date", "artwork_due_date"];

/** A job's date as its pill says it; `key` is there when it can be changed here. */
export function jobDate({ date, dateKey = "", dateLabel = "Due", canBeOverdue }: FeedJob, now: Instant) {
  if (!date) return undefined;
  const at = typeof date === "number" ? jobDateHere(date) : date;
  const words = day(at, now) || String(date);
  const isOverdue = !!canBeOverdue && (daysAway(at, now) ?? 0) < 0;
  return {
    label: isOverdue ? `Overdue · ${words}` : words,
    said: `${dateLabel}: ${words}${isOverdue ? ", overdue" : ""}`,
    isOverdue,
    key: FEED_DATE_KEYS.includes(dateKey) ? dateKey : undefined,
  };
}

/** Who waits for a quote, and how long. Days are counted from the hour of asking. */
export function quoteWords({ customer, askedAt, chased }: FeedQuoteOwed, ofJob: string | undefined, now: Instant) {
  const days = toDate(askedAt) ? Math.max(0, Math.floor((now - askedAt) / DAY)) : 0;
  const since = toDate(askedAt) && (["Asked today", "Asked yesterday"][days] ?? `Waiting ${days} days`);
  return {
    title: !customer || customer === ofJob ? "They're waiting on a quote" : `${customer} is waiting on a quote`,
    detail: joined([since, chased && "they've chased"]),
    urgent: !!chased || days >= WAITED_LONG,
  };
}

/** @param onJob On a job's card late dates are told in one sentence. */
export function alertDetail({ claimedBy, claimedName, body = "", kind = "" }: FeedAlert, onJob: boolean): string {
  const said = onJob && kind.startsWith("health:late") ? (/^.*?[.!?](?=\s|$)/s.exec(body)?.[0] ?? body) : body;
  return joined([claimedBy && `${claimedName || SOMEONE} has it`, said]);
}

/** "Menu board, Door vinyl, Flag, Banner and 2 more". */
export function fillInDetail({ lines = [] }: FillIn): string {
  const names = lines.map(({ name }) => name).filter(Boolean);
  const shown = names.slice(0, 4).join(", ");
  return names.length > 4 ? `${shown} and ${names.length - 4} more` : shown;
}
