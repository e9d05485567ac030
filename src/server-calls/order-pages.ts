/** Web pages on which customers order by themselves. */
export const orderPagesCalls = {};
