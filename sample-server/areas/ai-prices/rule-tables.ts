/*
 * Holds what AI prices are steered by: the choices on offer, the one record of what was chosen,
 * the pricing rules and the suggestions for changing them. The tables are filled with sample
 * records. The calls in the rules module read and change them, and afterRules applies the rules
 * that are on to a price.
 */
import type { AiPriceChoice, PriceRule, RuleSuggestion } from "../../../src/records/ai-price-rules";
import { type Row, table } from "../../engine/table";

/**
 * The key is what is stored and compared: "off" is the one that makes aiPrices:set stop the prices
 * under way, so it can't be renamed here alone.
 */
export const MODELS: AiPriceChoice[] = [
  { key: "off", label: "Off", blurb: "Prices come from your products, materials and rate card alone." },
  { key: "quick", label: "Quick", blurb: "Looks at the nearest past lines. Uses the fewest credits." },
  { key: "careful", label: "Careful", blurb: "Weighs every past line that is like it, and your rules." },
];

/**
 * The chat about prices compares with "fill" to say where prices go.
 */
export const MODES: AiPriceChoice[] = [
  { key: "show", label: "Show it beside the line", blurb: "Nothing changes until somebody takes the price." },
  { key: "fill", label: "Put it on lines without a price", blurb: "Prices that are there already stay." },
];

export interface PriceSetting extends Row {
  /** How careful: a key of `MODELS`. */
  model: string;
  /** What is done with each price: a key of `MODES`. */
  mode: string;
}

/** The one record of its table, `"setting"`. */
export const priceSetting = table<PriceSetting>("price-setting", () => [
  { _id: "setting", model: "careful", mode: "fill" },
]);

/**
 * Stored under _id like other rows; withId in the rules module turns it back into the id that
 * callers know.
 */
export type StoredRule = Omit<PriceRule, "id"> & Row;

/**
 * Order matters: each rule starts from the price that the one before it left. For Brightwater, 180
 * less 7.5% is 166.50, and whole fives then make 165; rounding first would leave 166.50. The words
 * are a pattern, tried without regard to case on a text that opens with the quantity, so the lease
 * rule takes 20 or 100 boards but not 19. A rule with neither words nor customer applies to each
 * line, and "when" is for people to read.
 */
export const priceRules = table<StoredRule>("price-rule", () => [
  {
    _id: "rule-rush",
    name: "Rush jobs",
    when: "Wanted within two days",
    words: "rush|urgent|tomorrow",
    effect: { kind: "percent", value: 25 },
    evidence: "11 of 13 rush jobs since March were priced about a quarter higher.",
    on: true,
  },
  {
    _id: "rule-minimum",
    name: "Smallest job",
    when: "Any printed line",
    effect: { kind: "minimum", value: 45 },
    evidence: "No printed line was invoiced for less this year.",
    on: true,
  },
  {
    _id: "rule-brightwater",
    name: "Brightwater price agreement",
    when: "Any sign",
    customer: "Brightwater Leisure Centres",
    effect: { kind: "percent", value: -7.5 },
    until: "30 June",
    on: true,
  },
  {
    _id: "rule-lamination",
    name: "Anti-graffiti laminate on anything that stands at a bus stop, a station or another public place",
    when: "The line says anti-graffiti, or the job's site is a station, a stop or a park",
    words: "anti-graffiti",
    effect: { kind: "rate_per_sqm", value: 32.5 },
    evidence: "From 6 lines that were priced again by hand after the first quote had gone out.",
    on: true,
  },
  {
    _id: "rule-drilling",
    name: "Drilled corners",
    when: "Boards with holes for cable ties",
    words: "holes|drilled",
    effect: { kind: "add_each", value: 2 },
    on: false,
  },
  {
    _id: "rule-lease",
    name: "Lease boards",
    when: "600 × 450 corflute, 20 or more",
    words: "^([2-9]\\d|\\d{3,}) × .*, 600 × 450 mm, corflute",
    effect: { kind: "fixed_each", value: 34 },
    on: true,
  },
  { _id: "rule-round", name: "Whole fives", when: "Every line", effect: { kind: "round_to", value: 5 }, on: true },
  {
    _id: "rule-site",
    name: "Site measure",
    when: "Shopfronts",
    effect: { kind: "note" },
    evidence: "Say in the quote that the price holds once the site is measured.",
    on: true,
  },
]);

/**
 * A change brings the members to be written over the rule and leaves the others, such as its
 * words, alone. A removal needs just the ruleId. Taking the first one would make an urgent 180
 * into 234, and whole fives then 235.
 */
export const ruleSuggestions = table<Omit<RuleSuggestion, "id"> & Row>("rule-suggestion", () => [
  {
    _id: "suggestion-rush",
    kind: "change",
    ruleId: "rule-rush",
    rule: { name: "Rush jobs", when: "Wanted within two days", effect: { kind: "percent", value: 30 } },
    reason: "Tom put the last four rush jobs up by 30%.",
  },
  {
    _id: "suggestion-drilling",
    kind: "remove",
    ruleId: "rule-drilling",
    reason: "It has been off since February, and nobody has charged for holes since.",
  },
]);
