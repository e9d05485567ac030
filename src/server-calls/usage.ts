/** The material that steps have used up. */
export const usageCalls = {};
