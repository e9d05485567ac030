import { didItEverLand, didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import { readNow } from "@/app-frame/use-rpc";
import type { AiPriceSettings, PriceRule } from "@/records/ai-price-rules";
import { confirm, sayError } from "@/screen-kit/dialogs";

const shown = (change: (settings: AiPriceSettings) => AiPriceSettings) => [
  shownIn("aiPrices:get", (settings) => settings && change(settings)),
];

/** Changes how careful the pricing is, or what it does with a price. */
export function changeSetting(choice: { model: string } | { mode: string }): void {
  const shows = shown((settings) => ({ ...settings, setting: { ...settings.setting, ...choice } }));
  saveAtOnce("aiPrices:set", choice, { of: String(Object.keys(choice)), shows }).catch(sayError);
}

export function switchRule(id: string, on: boolean): void {
  const change = (rule: PriceRule) => (rule.id === id ? { ...rule, on } : rule);
  const shows = shown((settings) => ({ ...settings, book: { rules: settings.book.rules.map(change) } }));
  saveAtOnce("aiPrices:setRuleOn", { id, on }, { of: id, shows }).catch(sayError);
}

export const decideSuggestion = (id: string, take: boolean): Promise<unknown> =>
  save("aiPrices:decideSuggestion", { id, take }).catch(
    didItLand(async () => {
      const settings = await readNow("aiPrices:get");
      return settings?.suggestions.every((one) => one.id !== id);
    }),
  );

/** Takes a rule out of the book, once the user has agreed. */
export async function removeRule({ id, name }: PriceRule): Promise<void> {
  const message = "AI prices stops using it. To stop it for now without losing it, switch it off instead.";
  if (!(await confirm(`Remove "${name}"?`, message, "Remove"))) return;
  await save("aiPrices:removeRule", { id }).catch(
    didItEverLand(async () => {
      const settings = await readNow("aiPrices:get");
      return settings?.book.rules.every((rule) => rule.id !== id);
    }),
  );
}
