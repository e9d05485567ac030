import type { AiPriceSettings, PriceRule } from "@/records/ai-price-rules";
import type { ProposalLine, ProposedAiPrice } from "@/records/job-proposals";
import { answers, asItCame, flag, listOf, mutation, number, optional, query, record, text } from "./call";

/** A line of a job that isn't made yet, with all that its price may hang on. */
export interface LineToPrice extends Omit<ProposalLine, "pastSteps" | "aiPrice" | "cite"> {
  /** The steps by which a line like it was made, and which line that was. */
  madeAs?: string;
  madeLike?: string;
}

/** Prices that the server works out by itself, and the rules it keeps to. */
export const aiPricesCalls = {
  /** Opens the conversation about a job's prices. */
  "aiPrices:chat": mutation({ jobId: text }, answers<{ conversationId: string }>()),
  /** Puts the price that was worked out on the line. */
  "aiPrices:use": mutation({ lineId: text }),
  /** The lines keep their own prices. */
  "aiPrices:keep": mutation({ lineIds: listOf(text) }),
  /** Prices some lines of a job that isn't made yet, by their places from 0. It changes nothing. */
  "aiPrices:estimate": mutation(
    {
      customerId: optional(text),
      name: optional(text),
      lines: listOf(record<LineToPrice>()),
      indexes: listOf(number),
      notes: optional(text),
      reference: optional(text),
      dueDate: optional(text),
      site: optional(text),
    },
    answers<{ prices: (ProposedAiPrice & { index: number })[] }>(),
  ),

  /** Nothing while the business doesn't have it. */
  "aiPrices:get": query({}, answers<AiPriceSettings | null>()),
  "aiPrices:set": mutation({ model: optional(text), mode: optional(text) }),
  /** Takes a suggested change of the rules, or turns it down. */
  "aiPrices:decideSuggestion": mutation({ id: text, take: flag }),
  "aiPrices:setRuleOn": mutation({ id: text, on: flag }),
  "aiPrices:removeRule": mutation({ id: text }),
  /** Saves a rule as a whole. */
  "aiPrices:saveRule": mutation({ id: text, rule: asItCame<Omit<PriceRule, "id">>() }),
};
