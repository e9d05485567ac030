import type { AttributeDef, EntityAttributes } from "./entities";

/** An attribute holds money when one of these words is a whole part of its key, as in "sell_price" and "paid_at". */
const MONEY_WORDS = [
  "price[sd]?|pricing|costs?|costed|charges?|fees?|rates?|(sub)?total|value|amount|budget|deposit",
  "margin|markup|discount|gst|tax|invoiced?|quoted|paid|sell|revenue|profit",
].join("|");
const MONEY_KEY_PATTERN = new RegExp(`(^|_)(${MONEY_WORDS})(_|$)`);

/** Whether an attribute is hidden from those who may not see prices. */
export const isMoneyKey = (key: string, defs: readonly AttributeDef[] = []): boolean =>
  MONEY_KEY_PATTERN.test(key) || defs.some((def) => def.key === key && def.type === "money");

export const moneyKeys = (attributes: EntityAttributes, defs?: readonly AttributeDef[]): string[] =>
  Object.keys(attributes).filter((key) => isMoneyKey(key, defs));
