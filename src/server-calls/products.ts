/** What the business makes again and again. */
export const productsCalls = {};
