/** What a new user is asked to try. */
export const gettingStartedCalls = {};
