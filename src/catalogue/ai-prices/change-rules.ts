import { didItEverLand, didItLand, isItStillOpen } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { AiPriceSettings, PriceRule } from "@/records/ai-price-rules";
import { confirm } from "@/screen-kit/dialogs";
import { isSameValue } from "@/screen-kit/saving/same-value";

/** What each section of the screen gets. */
export interface RulesProps {
  settings: AiPriceSettings;
  /** Carries a change out, and says when it failed. */
  change: (work: () => Promise<unknown>) => void;
  /** One is under way. */
  busy: boolean;
}

/** Changes how careful the pricing is, or what it does with a price. */
export const changeSetting = (choice: { model: string } | { mode: string }): Promise<unknown> =>
  save("aiPrices:set", choice).catch(
    didItLand("aiPrices:get", {}, ({ setting }) => isSameValue({ ...setting, ...choice }, setting)),
  );

export const switchRule = (id: string, on: boolean): Promise<unknown> =>
  save("aiPrices:setRuleOn", { id, on }).catch(
    didItLand("aiPrices:get", {}, ({ book }) => book.rules.some((rule) => rule.id === id && rule.on === on)),
  );

export const decideSuggestion = (id: string, take: boolean): Promise<unknown> =>
  save("aiPrices:decideSuggestion", { id, take }).catch(
    isItStillOpen("aiPrices:get", {}, ({ suggestions }) => suggestions.some((one) => one.id === id)),
  );

/** Takes a rule out of the book, once the user has agreed. */
export async function removeRule({ id, name }: PriceRule): Promise<void> {
  const message = "AI prices stops using it. To stop it for now without losing it, switch it off instead.";
  if (!(await confirm(`Remove "${name}"?`, message, "Remove"))) return;
  await save("aiPrices:removeRule", { id }).catch(
    didItEverLand("aiPrices:get", {}, ({ book }) => book.rules.every((rule) => rule.id !== id)),
  );
}
