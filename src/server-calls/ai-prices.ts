/** Prices that the server works out by itself, and the rules it keeps to. */
export const aiPricesCalls = {};
