/*
 * Turns the settings, rules and suggestions of AI prices into the words on screen, and fills in
 * what an answer leaves out. The functions are pure: they work from their arguments alone. Rules
 * and suggestions both get their effect through `effectText`, so the same effect reads the same in
 * either place.
 */
import type { AiPriceChoice, AiPriceSettings, PriceRule, RuleEffect, RuleSuggestion } from "@/records/ai-price-rules";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";

const A_NOTE = "a note";

/**
 * Partial, since the kind is any string from the server: one that isn't here finds no function,
 * and `effectText` falls back to "a note".
 */
const EFFECT_WORDS: Partial<Record<string, (value: number) => string>> = {
  // A minus comes with the number itself, so just the plus is added: 5 gives "+5%", -5 gives "-5%"
  // and 0 gives "0%".
  percent: (value) => `${value > 0 ? "+" : ""}${inDigits(value)}%`,
  add_each: (value) => `+$${inDigits(value)} each`,
  rate_per_sqm: (value) => `$${inDigits(value)}/m²`,
  minimum: (value) => `at least $${inDigits(value)}`,
  fixed_each: (value) => `$${inDigits(value)} each`,
  round_to: (value) => `round to $${inDigits(value)}`,
};

/** "+5%", "at least $45". */
export const effectText = ({ kind = "", value }: Partial<RuleEffect> = {}): string =>
  (value != null && EFFECT_WORDS[kind]?.(value)) || A_NOTE;

export const ruleTitle = ({ name, effect }: PriceRule): string => joined([name, effectText(effect)]);

/**
 * The `&&` keeps a missing customer or date from reading "for undefined".
 */
export const ruleFacts = ({ when, customer, until }: PriceRule): string =>
  joined([when, customer && `for ${customer}`, until && `until ${until}`]);

/** 'Change "Rush jobs"'. */
export function suggestionTitle({ kind, ruleId, rule }: RuleSuggestion, rules: readonly PriceRule[]): string {
  // The book's name goes first, as the rule may have been renamed since the suggestion was made.
  const inBook = rules.find(({ id }) => id === ruleId)?.name;
  const named = (name?: string) => (name ? `"${name}"` : "a rule");
  if (kind === "remove") return `Remove ${named(inBook)}`;
  // A rule that has gone from the book still has the name in the suggestion to fall back on; a
  // removal doesn't use that one and says "a rule".
  if (kind === "change") return `Change ${named(inBook ?? rule?.name)}`;
  // Any other kind reads as an addition, also one that isn't known here.
  return `Add ${named(rule?.name)}`;
}

export const suggestionWords = ({ rule }: RuleSuggestion): string | undefined =>
  rule && joined([rule.when, effectText(rule.effect)], " → ");

/** "Careful. Weighs every past line that is like it." */
export function choiceWords(choices: readonly AiPriceChoice[], current: string): string | undefined {
  // A key that isn't among the choices, such as one the server no longer offers, gives undefined,
  // and the row goes without a subtitle.
  const choice = choices.find(({ key }) => key === current);
  return choice && joined([choice.label, choice.blurb], ". ");
}

/** How far the business's past jobs have been read. */
export function pastLinesWords({ lines, ready }: AiPriceSettings["pastLines"]): { title: string; subtitle: string } {
  // Must come first: with 0 of 0 lines the comparison below would say that all had been read.
  if (!lines) return { title: "Past jobs not read yet", subtitle: "They're read overnight." };
  return {
    title: `${lines.toLocaleString()} past lines`,
    subtitle:
      ready < lines ? `${ready.toLocaleString()} read so far; the rest overnight.` : "From your quotes and invoices.",
  };
}

/** The settings with all their lists; the server may leave out what is empty. */
export const complete = ({ book, ...settings }: Partial<AiPriceSettings>): AiPriceSettings => ({
  mayChange: false,
  setting: { model: "", mode: "" },
  models: [],
  modes: [],
  pastLines: { lines: 0, ready: 0 },
  suggestions: [],
  ...settings,
  book: { rules: (book?.rules ?? []).map((rule) => ({ ...rule, effect: rule.effect ?? { kind: "note" } })) },
});
