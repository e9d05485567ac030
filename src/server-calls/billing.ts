/** What the business pays for its server, and what it uses of it. */
export const billingCalls = {};
