/** The search over everything. */
export const searchCalls = {};
