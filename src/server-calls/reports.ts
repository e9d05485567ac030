/** Figures over the whole business. */
export const reportsCalls = {};
