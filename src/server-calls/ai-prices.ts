import type { AiPriceSettings, PriceRule } from "@/records/ai-price-rules";
import { answers, flag, listOf, mutation, optional, query, record, text } from "./call";

/** Prices that the server works out by itself, and the rules it keeps to. */
export const aiPricesCalls = {
  /** Opens the conversation about a job's prices. */
  "aiPrices:chat": mutation({ jobId: text }, answers<{ conversationId: string }>()),
  /** Puts the price that was worked out on the line. */
  "aiPrices:use": mutation({ lineId: text }),
  /** The lines keep their own prices. */
  "aiPrices:keep": mutation({ lineIds: listOf(text) }),

  /** Nothing while the business doesn't have it. */
  "aiPrices:get": query({}, answers<AiPriceSettings | null>()),
  "aiPrices:set": mutation({ model: optional(text), mode: optional(text) }),
  /** Takes a suggested change of the rules, or turns it down. */
  "aiPrices:decideSuggestion": mutation({ id: text, take: flag }),
  "aiPrices:setRuleOn": mutation({ id: text, on: flag }),
  "aiPrices:removeRule": mutation({ id: text }),
  /** Saves a rule as a whole. */
  "aiPrices:saveRule": mutation({ id: text, rule: record<Omit<PriceRule, "id">>() }),
};
