/** E-mails and requests that may become jobs. */
export const jobCandidatesCalls = {};
