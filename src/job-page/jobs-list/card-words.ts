import type { JobCard } from "@/records/jobs";
import { jobStage } from "@/records/status-words";
import type { Instant } from "@/records/time";
import type { Tone } from "@/screen-kit/theme-tokens";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { daysAway, howFar, money } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { dateWords } from "../job-fields";
import { DATE_BUCKETS, dateOfCard, place } from "./date-buckets";

/** For dates that the server has no words for. */
const DATE_KEY_WORDS: Record<string, string> = {
  install_date: "Install",
  event_date: "Event",
  due_date: "Due",
  delivery_date: "Delivery",
};

/** What a job is worth, for those who may see it. */
export const worth = ({ value }: JobCard, prices: boolean) => (prices && value ? money(value) : undefined);

/** The date that the job is filed under, and where it goes. */
export function whenAndWhere(card: JobCard, now: Instant): string {
  const { dateKey = "", dateLabel, site } = card;
  const date = dateOfCard(card);
  const when =
    date === undefined ? "" : `${dateLabel ?? DATE_KEY_WORDS[dateKey] ?? ""} ${dateWords(dateKey, date, now)}`.trim();
  return joined([when, placeLine(site ?? "")]);
}

interface PillWords {
  label: string;
  color?: string;
  tone?: Tone;
}

export function stagePill({ onHold, stage }: JobCard): PillWords | undefined {
  if (onHold) return { label: "On hold", tone: "danger" };
  const { label = stage, color } = jobStage(stage) ?? {};
  return label ? { label, color } : undefined;
}

/** How far off the job's date is, and how much that presses. */
export function distance(card: JobCard, now: Instant): { words: string; tone: Tone } | undefined {
  const days = daysAway(dateOfCard(card), now);
  const bucket = DATE_BUCKETS.find(({ key }) => key === place(card, now));
  return days === undefined || !bucket ? undefined : { words: howFar(days, bucket.key === "late"), tone: bucket.tone };
}
