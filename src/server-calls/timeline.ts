/** What the team has done. */
export const timelineCalls = {};
