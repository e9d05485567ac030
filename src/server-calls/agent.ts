/** What the assistant wants to do and asks leave for. */
export const agentCalls = {};
