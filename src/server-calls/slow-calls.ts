import type { CallPath } from "./all-calls";

/**
 * Calls that make the server think: it reads or sends mail, writes a draft, works out prices, downloads what a customer
 * has shared. The app gives them two minutes.
 */
export const SLOW_CALLS: ReadonlySet<CallPath> = new Set<CallPath>([
  "aiPrices:estimate",
  "artwork:downloadLink",
  "artwork:useMatching",
  "artwork:useSuggestions",
  "inbox:fetchEmailLinks",
  "inbox:readMailForJob",
  "inbox:readThreadNow",
  "invoices:sendEmail",
  "lines:autoPriceAll",
  "lines:planChanges",
  "lines:applyChanges",
  "paper:suggest",
  "products:guessChoices",
  "products:suggestForLines",
  "purchases:sendEmail",
  "quotes:sendEmail",
  "scripts:ask",
  "scripts:draft",
]);
