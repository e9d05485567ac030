/** The inbox's own ways of sorting mail. */
export const inboxViewsCalls = {};
