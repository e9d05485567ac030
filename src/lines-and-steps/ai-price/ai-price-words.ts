import type { AiPastLine, AiPrice, Confidence } from "@/records/ai-price";
import type { Tone } from "@/screen-kit/theme-tokens";
import { money } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

const AI_CONFIDENCE_WORDS: Record<Confidence, { label: string; tone: Tone }> = {
  high: { label: "Sure", tone: "success" },
  medium: { label: "Check this", tone: "warning" },
  low: { label: "A guess", tone: "neutral" },
};

export const confidenceWords = (confidence?: Confidence) =>
  (confidence && AI_CONFIDENCE_WORDS[confidence]) || { label: "Check this", tone: "neutral" as const };

/** Where a price that was worked out stands. */
export function standingOf({ applied, kept }: AiPrice): string {
  if (applied) return "On the line. Change the unit price above to use your own.";
  return kept ? "You kept the line's own price." : "Not on the line yet.";
}

/** The range of a price that isn't sure. */
export const rangeOf = ({ confidence, low, high }: AiPrice): string | undefined =>
  confidence === "low" && low && high ? `Probably ${money(low, true)} to ${money(high, true)}` : undefined;

export const pastLineWords = ({ job, words, customer, on, total, qty = 1 }: AiPastLine) => ({
  title: job || "A past job",
  subtitle: words,
  meta: joined([customer || "?", on]),
  detail: `${money(total, true)}${qty > 1 ? ` for ${inDigits(qty)}` : ""}`,
});
