const ASKS =
  /\?|^(who|what|when|where|which|why|how|is|are|was|were|did|does|do|can|could|has|have|show|find|list|tell|give|remind)\b/i;

/** What was typed to search for, as a question for the assistant. */
export function assistantQuestion(searched: string): string {
  const text = searched.trim();
  return ASKS.test(text) ? text : `Find “${text}”`;
}
