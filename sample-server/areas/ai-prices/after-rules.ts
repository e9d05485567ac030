import type { Visit } from "../../engine/store";
import { areaOf } from "../lines/prices/made-price";
import { inPieces } from "../lines/prices/money";
import { priceRules, type StoredRule } from "./rule-tables";

/** A line as the rules look at it. */
export interface LineForRules {
  name: string;
  quantity?: number;
  width_mm?: number;
  height_mm?: number;
  material?: string;
  specification?: string;
}

interface Pieces {
  quantity: number;
  /** Of one, in square metres. */
  area: number;
}

/** What a rule makes of the price of all pieces. A note changes nothing. */
const EFFECTS: Partial<Record<string, (total: number, value: number, pieces: Pieces) => number>> = {
  percent: (total, value) => total * (1 + value / 100),
  add_each: (total, value, { quantity }) => total + value * quantity,
  rate_per_sqm: (total, value, { quantity, area }) => total + value * area * quantity,
  minimum: (total, value) => Math.max(total, value),
  fixed_each: (_total, value, { quantity }) => value * quantity,
  round_to: (total, value) => (value > 0 ? Math.max(Math.round(total / value), 1) * value : total),
};

/** "20 × Lease board, 600 × 450 mm, Corflute 5mm": what a rule's pattern is looked for in. */
const inWords = ({
  name,
  quantity = 1,
  width_mm = 0,
  height_mm = 0,
  material = "",
  specification = "",
}: LineForRules) => `${quantity} × ${name}, ${width_mm} × ${height_mm} mm, ${material}, ${specification}`;

const isFor = ({ customer, words }: StoredRule, line: LineForRules, customerName?: string): boolean =>
  (!customer || customer === customerName) && (typeof words !== "string" || new RegExp(words, "i").test(inWords(line)));

/** What the business's rules make of a price, one after the other, and which of them have changed it. */
export function afterRules(
  total: number,
  line: LineForRules,
  customerName: string | undefined,
  { list }: Pick<Visit, "list">,
): { total: number; rules: string[] } {
  const { quantity = 1 } = line;
  const pieces = { quantity, area: areaOf(line) ?? 0 };
  const rules: string[] = [];
  let price = total;
  for (const rule of list(priceRules, { on: true })) {
    const { kind, value } = rule.effect;
    const changed = isFor(rule, line, customerName) ? EFFECTS[kind ?? ""]?.(price, value ?? 0, pieces) : undefined;
    if (changed === undefined || changed === price) continue;
    price = changed;
    rules.push(rule.name);
  }
  return { total: inPieces(price, quantity), rules };
}
