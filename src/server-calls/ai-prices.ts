import { answers, listOf, mutation, text } from "./call";

/** Prices that the server works out by itself, and the rules it keeps to. */
export const aiPricesCalls = {
  /** Opens the conversation about a job's prices. */
  "aiPrices:chat": mutation({ jobId: text }, answers<{ conversationId: string }>()),
  /** Puts the price that was worked out on the line. */
  "aiPrices:use": mutation({ lineId: text }),
  /** The lines keep their own prices. */
  "aiPrices:keep": mutation({ lineIds: listOf(text) }),
};
