/** The business's accounts at other services. */
export const connectionsCalls = {};
