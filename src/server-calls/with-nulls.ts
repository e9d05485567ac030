import type { CallPath } from "./all-calls";

/**
 * Members whose null says something, or that go back to the server as they came. Everywhere else a null says no more than
 * a member that is left out, and arrives as one.
 */
export const WITH_NULLS: { readonly [Path in CallPath]?: readonly string[] } = {
  "aiPrices:get": ["words"],
  // Any number of jobs.
  "billing:status": ["included"],
  "feed:news": ["ask"],
  "lines:planChanges": ["changes"],
  // No price yet, where a missing one isn't for this user.
  "lines:toCopy": ["total"],
  // Never chosen, where a missing one means that there are no such e-mails.
  "notifications:mine": ["briefing"],
};
