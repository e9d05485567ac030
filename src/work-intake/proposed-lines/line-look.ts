import type { PastSteps, ProposalLine } from "@/records/job-proposals";
import type { LineEstimate } from "@/records/line-plans";
import type { PriceWorking } from "@/records/price-working";
import { money } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

/** What is known of a line's price by those who may see prices. */
export interface LinePrices {
  /** The business's own. */
  estimate?: LineEstimate;
  /** Its price is being worked out. */
  isWaiting?: boolean;
}

interface LineLook {
  title: string;
  subtitle: string;
  detail?: string;
  /** How the business's own price was worked out, while that one is shown. */
  working?: PriceWorking;
  /** The price that isn't shown, where the AI's and the business's own are far apart. */
  otherPrice?: { title: string; subtitle: string };
}

/** What the row of a proposed line says. Without `prices` it tells nothing of money. */
export function lineLook(line: ProposalLine, prices?: LinePrices): LineLook {
  const title = titleOf(line);
  const { material, specification } = line;
  const facts = [sizeOf(line), material || "Tap to pick the material"];
  if (!prices) return { title, subtitle: joined([...facts, specification]) };

  const { estimate, isWaiting } = prices;
  const total = shownTotal(line, prices);
  const isRead = line.total != null;
  const quantity = line.quantity ?? 1;
  const rate = !isRead && estimate?.basis === "sqm" && estimate.rate;
  const each = total !== undefined && quantity > 1;
  const isOwn = !isRead && !isWaiting && !usesAiPrice(line) && !(estimate?.ai && !line.aiPrice);
  const working = isOwn ? estimate?.working : undefined;
  return {
    title,
    subtitle: joined([
      ...facts,
      rate && `${money(rate)}/m²`,
      each && `${priceOfOne(total / quantity)} each`,
      specification,
    ]),
    detail:
      total !== undefined
        ? joined([money(total), !isRead && usesAiPrice(line) && "AI"])
        : isWaiting
          ? "Pricing…"
          : working
            ? undefined
            : "Needs a price",
    working,
    otherPrice: otherPrice(line, estimate, total),
  };
}

/** Stickers cost less than a dollar, and "$0 each" would be wrong. */
const priceOfOne = (price: number) => money(price, price < 10);

export const titleOf = ({ quantity, name }: ProposalLine): string =>
  `${inDigits(quantity ?? 1)} × ${name ?? ""}`.trim();

export const sizeOf = ({ width_mm, height_mm }: ProposalLine): string | undefined =>
  width_mm && height_mm ? `${inDigits(width_mm)} × ${inDigits(height_mm)}mm` : undefined;

const usesAiPrice = ({ aiPrice }: ProposalLine): boolean => !!aiPrice?.total && !aiPrice.declined;

/** A price that stands in what they sent goes first, then the AI's, then the business's own. */
function shownTotal(line: ProposalLine, { estimate, isWaiting }: LinePrices): number | undefined {
  if (line.total != null) return line.total;
  if (usesAiPrice(line)) return line.aiPrice?.total ?? undefined;
  if (isWaiting || (estimate?.ai && !line.aiPrice)) return undefined;
  return estimate?.total ?? undefined;
}

function otherPrice({ total, aiPrice }: ProposalLine, estimate: LineEstimate | undefined, shown = 0) {
  const own = estimate?.ai ? undefined : estimate?.total;
  if (total != null || !aiPrice?.total || own == null) return undefined;
  if (Math.abs(aiPrice.total - own) <= Math.max(1, own / 10)) return undefined;
  const swap = `Tap to use it instead of ${money(shown)}.`;
  if (aiPrice.declined)
    return {
      title: `AI prices says ${money(aiPrice.total)}`,
      subtitle: joined([aiPrice.why, swap], " "),
    };
  return {
    title: `Zovri's own price: ${money(own)}`,
    subtitle: `${estimate?.how || "From its material, rate card or past jobs."} ${swap}`,
  };
}

const SIDES: Partial<Record<string, string>> = { double: "double sided", single: "single sided" };

/** "Print on Latex (Corflute 5mm, double sided) → Pack". */
export const madeAs = ({ steps }: PastSteps): string =>
  steps
    .map(({ name, materials, sided }) => {
      const how = joined([...(materials ?? []).map((material) => material.name), SIDES[sided ?? ""]], ", ");
      return how ? `${name} (${how})` : name;
    })
    .join(" → ");
