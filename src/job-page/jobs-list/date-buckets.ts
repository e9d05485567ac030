import type { JobCard } from "@/records/jobs";
import { jobDateHere } from "@/records/kept-days";
import { canBeOverdue } from "@/records/status-words";
import type { Instant } from "@/records/time";
import type { Tone } from "@/screen-kit/theme-tokens";
import { daysAway } from "@/screen-kit/words";

type Order = (a: JobCard, b: JobCard) => number;

const latestWork: Order = (a, b) => b.lastActivityAt - a.lastActivityAt;
const soonest: Order = (a, b) => (a.date ?? 0) - (b.date ?? 0) || latestWork(a, b);
const latest: Order = (a, b) => (b.date ?? 0) - (a.date ?? 0) || latestWork(a, b);

interface Bucket {
  key: string;
  title: string;
  /** How much the dates in it press. */
  tone: Tone;
  order: Order;
}

/** The headings of the list, from top to bottom. */
export const DATE_BUCKETS = [
  { key: "late", title: "Overdue", tone: "danger", order: latest },
  { key: "today", title: "Today", tone: "warning", order: soonest },
  { key: "tomorrow", title: "Tomorrow", tone: "warning", order: soonest },
  { key: "week", title: "This week", tone: "primary", order: soonest },
  { key: "later", title: "Later", tone: "neutral", order: soonest },
  { key: "past", title: "Earlier", tone: "neutral", order: latest },
  { key: "undated", title: "No date yet", tone: "neutral", order: latestWork },
] as const satisfies Bucket[];
type DateBucket = (typeof DATE_BUCKETS)[number];

export const dateOfCard = ({ date }: JobCard): Instant | undefined => date && jobDateHere(date);

/** The key of the bucket that a job is filed under. */
export function place(card: JobCard, now: Instant): DateBucket["key"] {
  const days = daysAway(dateOfCard(card), now);
  if (days === undefined) return "undated";
  if (days < 0) return canBeOverdue(card) ? "late" : "past";
  if (days < 2) return days === 0 ? "today" : "tomorrow";
  return days < 7 ? "week" : "later";
}

export interface BucketHeading {
  bucket: DateBucket;
  /** How many cards stand under it. */
  count: number;
}

/** The rows of the list: each heading, and its cards after it. */
export function inBuckets(cards: readonly JobCard[], now: Instant): (BucketHeading | JobCard)[] {
  const places = new Map(cards.map((card) => [card, place(card, now)]));
  return DATE_BUCKETS.flatMap((bucket) => {
    const inside = cards.filter((card) => places.get(card) === bucket.key).sort(bucket.order);
    return inside.length ? [{ bucket, count: inside.length }, ...inside] : [];
  });
}
