import type { AiPrice } from "./ai-price";
import { isNumber } from "./attributes";
import type { LineAttributes, LineItem } from "./lines";
import { isCancelled, isWork } from "./lines";

export function aiPriceOf(attributes?: LineAttributes | null): AiPrice | undefined {
  const price = attributes?.ai_price;
  return typeof price === "object" && typeof price?.state === "string" ? price : undefined;
}

/** What a line costs now; a text is no price. */
export function priceNow({ line_total, unit_price, quantity }: LineAttributes): number | undefined {
  if (isNumber(line_total)) return line_total;
  return isNumber(unit_price) ? unit_price * (isNumber(quantity) ? quantity : 1) : undefined;
}

interface WaitingPrice {
  ai: AiPrice;
  now?: number;
}

/** An AI price that a person should look at: it is sure enough, and differs from the line's own by more than a little. */
export function waitingForReview(attributes?: LineAttributes | null): WaitingPrice | undefined {
  const ai = aiPriceOf(attributes);
  if (!attributes || !ai?.total || ai.state !== "done" || ai.applied || ai.kept || ai.confidence === "low")
    return undefined;
  const now = priceNow(attributes);
  const differs = now === undefined || Math.abs(ai.total - now) > Math.max(1, 0.02 * now);
  return differs ? { ai, now } : undefined;
}

export const pricesWaiting = (lines: readonly LineItem[]): (WaitingPrice & { id: string; name: string })[] =>
  lines.flatMap(({ _id, name, attributes }) => {
    const waiting = waitingForReview(attributes);
    return waiting ? [{ ...waiting, id: _id, name }] : [];
  });

/** The lines that could still be made from a product. */
export const linesWithoutProduct = (lines: readonly LineItem[]): LineItem[] =>
  lines.filter((line) => {
    const { product_id, fill_skip, item_type = "", product_match } = line.attributes ?? {};
    if (product_id || fill_skip || ["part", "service", "hire"].includes(item_type)) return false;
    if (isCancelled(line) || isWork(line.name)) return false;
    return !(product_match?.none && product_match.name === line.name);
  });

/** The sources of a price that was worked out; any other price was typed. */
const WORKED_OUT = ["product", "material", "history", "rate_card", "override", "standard", "none", "ai"];

export const priceWasTyped = (attributes?: LineAttributes | null): boolean =>
  (isNumber(attributes?.line_total) || isNumber(attributes?.unit_price)) &&
  !WORKED_OUT.includes(attributes?.price_source ?? "");
