/*
 * Checks that a money word counts only as a whole part of a key, and that a definition can add
 * what the pattern misses.
 */
import { moneyKeys } from "./money-keys";

it("finds the attributes that hold money", () => {
  const money = ["sell_price", "paid_at", "invoice_number", "total", "subtotal_ex", "client_fees"];
  // "pricelist" and "costing" merely begin with a money word, and the pattern is case-sensitive,
  // so "Price" fails too.
  const other = ["quote_number", "costing_date", "pricelist", "width_mm", "Price"];
  const attributes = Object.fromEntries([...money, ...other, "bond"].map((key) => [key, 1]));
  expect(moneyKeys(attributes)).toEqual(money);
  expect(moneyKeys(attributes, [{ key: "bond", label: "Bond", type: "money" }])).toEqual([...money, "bond"]);
});
