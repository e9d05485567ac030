import type { AsItCame } from "./as-it-came";

/** One way to work, to choose among others. */
export interface AiPriceChoice {
  key: string;
  label: string;
  /** One sentence. */
  blurb: string;
}

/** What a rule does to a price. Money is in dollars ex GST. */
export type RuleEffect = AsItCame<{
  /** "percent", "add_each", "rate_per_sqm", "minimum", "fixed_each", "round_to"; "note" and any other only say something. */
  kind: string;
  value?: number;
}>;

/** A rule that the assistant keeps to when it works out a price. */
export type PriceRule = AsItCame<{
  id: string;
  name: string;
  /** When it applies, in words. */
  when?: string;
  /** The one it is for, where it isn't for all. */
  customer?: string;
  /** For the server alone; it goes along whenever the rule is saved. */
  words?: unknown;
  effect: RuleEffect;
  /** What it rests on. */
  evidence?: string;
  until?: string;
  on: boolean;
}>;

/** A change of the rules that the server suggests, after prices that the team has changed. */
export interface RuleSuggestion {
  id: string;
  /** "remove", "change"; any other adds a rule. */
  kind: string;
  /** The rule that it would change. */
  ruleId?: string;
  /** As the rule would read. */
  rule?: Pick<PriceRule, "name" | "when" | "effect">;
  reason?: string;
}

/** How prices are worked out from past jobs. */
export interface AiPriceSettings {
  mayChange: boolean;
  /** The keys of the choices in force. The model "off" means that no prices are worked out. */
  setting: { model: string; mode: string };
  models: AiPriceChoice[];
  modes: AiPriceChoice[];
  /** How many lines the business has quoted, and how many of them have been read. */
  pastLines: { lines: number; ready: number };
  suggestions: RuleSuggestion[];
  book: { rules: PriceRule[] };
}
