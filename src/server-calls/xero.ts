/** The link to the accounts. */
export const xeroCalls = {};
