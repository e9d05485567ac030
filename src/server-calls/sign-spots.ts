/** Where each line of a job goes at its venue. */
export const signSpotsCalls = {};
